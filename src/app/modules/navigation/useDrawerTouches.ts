/** Only browsers need it. */
export const useDrawerTouches = (_isOpen: boolean) => {};
