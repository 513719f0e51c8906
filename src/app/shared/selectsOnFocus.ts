/** `selectTextOnFocus` of a number input: the next key replaces the number. */
export const selectsOnFocus = true;
