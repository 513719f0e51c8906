/** In a browser it belongs to the browser, which no page may clear for others. */
export const clearWebData = async () => {};
