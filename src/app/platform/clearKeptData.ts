import { requireNativeModule } from 'expo';

/** Removes the pictures that the phone has kept, and what the pages of `WebPage` have: who is signed in to them, say. */
export async function clearKeptData() {
  const { Image } = await import('expo-image');
  await Promise.all([Image.clearMemoryCache(), Image.clearDiskCache(), requireNativeModule('WebData').clear()]);
}
