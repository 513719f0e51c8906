/** A browser lets no page clear the data of other sites. */
export const clearWebData = async () => {};
