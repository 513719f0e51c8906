/** Phones know what had the focus on a page. */
export const useKeptFocus = () => {};
