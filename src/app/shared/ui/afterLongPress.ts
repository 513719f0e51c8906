/** The finger that opens something by a long press presses nothing when it lifts. */
export const ignoreLift = () => {};
