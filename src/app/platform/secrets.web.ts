/** A browser has no secure storage; the app runs there for development and tests only. */
const at = (key: string) => `secret:${key}`;

export const getSecret = async (key: string): Promise<string | null> => localStorage.getItem(at(key));
export const setSecret = async (key: string, value: string): Promise<void> => localStorage.setItem(at(key), value);
export const removeSecret = async (key: string): Promise<void> => localStorage.removeItem(at(key));
