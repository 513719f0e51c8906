/** Whether the phone still has a file that the app has kept for later. */
export const hasFile = async (uri: string) => new (await import('expo-file-system')).File(uri).exists;
