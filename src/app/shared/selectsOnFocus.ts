/** For `selectTextOnFocus` of a number: the next key replaces it. */
export const selectsOnFocus = true;
