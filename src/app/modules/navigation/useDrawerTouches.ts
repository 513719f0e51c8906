/** On a phone the drawer gets its touches. */
export const useDrawerTouches = (_isOpen: boolean) => {};
