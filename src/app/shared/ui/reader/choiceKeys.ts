/** Only browsers need keys to choose. */
export const choiceKeys = (_choose: () => void, _isEntry?: boolean) => ({});
