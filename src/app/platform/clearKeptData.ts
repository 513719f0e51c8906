import { requireNativeModule } from 'expo';

/** Removes the pictures that the phone has kept, and what the pages of `WebPage` have stored, such as sign-ins. */
export async function clearKeptData() {
  const { Image } = await import('expo-image');
  await Promise.all([Image.clearMemoryCache(), Image.clearDiskCache(), requireNativeModule('WebData').clear()]);
}
