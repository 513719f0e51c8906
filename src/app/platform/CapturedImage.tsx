/** A picture on a page that may be shared as a picture itself. Android: see CapturedImage.android.tsx. */
export { Image as CapturedImage } from 'expo-image';
