import { Image, type ImageProps } from 'expo-image';
import { type ReactNode, useState } from 'react';
import { Platform } from 'react-native';

import { CapturedImage } from '@/platform/CapturedImage';

import { useNextTry } from '../loading/useNextTry';

// In bytes. Without a limit an iPhone would keep large photos until its memory runs short.
if (Platform.OS === 'ios') Image.configureCache({ maxMemoryCost: 100_000_000 });

type Props = ImageProps & {
  /** Stands in for a picture that is missing, or could not be loaded. */
  fallback?: ReactNode;
  /** The page can be shared as a picture. */
  isCaptured?: boolean;
};

/**
 * Phones keep it in memory, too: by themselves they would read and decode it anew each time that its row comes into view.
 * Says nothing for screen readers, unless it has an `alt`: mostly what it shows stands beside it. The library itself
 * loses the `alt` in browsers, and the file's name would be read. What could not be loaded is tried again: see
 * `useNextTry`.
 */
export function Picture({ alt = '', fallback, isCaptured = false, onError, ...picture }: Props) {
  const [{ count, failed }, setTries] = useState<{ count: number; failed?: ImageProps['source'] }>({ count: 0 });
  useNextTry(failed !== undefined, () => setTries({ count: count + 1 }));
  if (fallback && picture.source === failed) return fallback;
  const Shown = isCaptured ? CapturedImage : Image;
  return (
    <Shown
      accessible={Boolean(alt)}
      cachePolicy="memory-disk"
      {...picture}
      accessibilityLabel={alt}
      key={count}
      onError={(event) => {
        setTries({ count, failed: picture.source });
        onError?.(event);
      }}
    />
  );
}
