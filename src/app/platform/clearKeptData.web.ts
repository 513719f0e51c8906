/** A browser lets no page clear what it has kept. */
export const clearKeptData = async () => {};
