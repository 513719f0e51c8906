import * as SecureStore from 'expo-secure-store';

/** Items written under other names would not be found again. */
const options = { keychainService: 'kvNdsjrohu' };

export const getSecret = (key: string): Promise<string | null> => SecureStore.getItemAsync(key, options);
export const setSecret = (key: string, value: string): Promise<void> => SecureStore.setItemAsync(key, value, options);
export const removeSecret = (key: string): Promise<void> => SecureStore.deleteItemAsync(key, options);
