import { Image, type ImageProps } from 'expo-image';

/**
 * Says nothing for screen readers, unless it has an `alt`: mostly what it shows stands beside it. The library itself
 * loses the `alt` in browsers, and the file's name would be read.
 */
export const Picture = ({ alt = '', ...picture }: ImageProps) => <Image {...picture} accessibilityLabel={alt} />;
