/** After a long press has opened something, the finger presses nothing when it lifts. */
export const ignoreLift = () => {};
