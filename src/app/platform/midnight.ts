/** Where the phone is: the start of the day that a moment falls on, or of one so many days later. */
export const midnight = (at: Date, days = 0) => new Date(at.getFullYear(), at.getMonth(), at.getDate() + days);
