/** Browsers let no page clear their stores. */
export const clearKeptData = async () => {};
