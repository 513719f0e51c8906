/** Removes the pictures that the phone has kept to show them again. */
export async function clearPictures() {
  const { Image } = await import('expo-image');
  await Promise.all([Image.clearMemoryCache(), Image.clearDiskCache()]);
}
