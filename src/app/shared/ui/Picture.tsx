import { Image, type ImageProps } from 'expo-image';
import { useState } from 'react';
import { Platform } from 'react-native';

import { useNextTry } from '../loading/useNextTry';

// In bytes. Without a limit an iPhone would keep large photos until its memory runs short.
if (Platform.OS === 'ios') Image.configureCache({ maxMemoryCost: 100_000_000 });

/**
 * Phones keep it in memory, too: by themselves they would read and decode it anew each time that its row comes into view.
 * Says nothing for screen readers, unless it has an `alt`: mostly what it shows stands beside it. The library itself
 * loses the `alt` in browsers, and the file's name would be read. What could not be loaded is tried again: see
 * `useNextTry`.
 */
export function Picture({ alt = '', onError, ...picture }: ImageProps) {
  const [tries, setTries] = useState({ count: 0, hasFailed: false });
  useNextTry(tries.hasFailed, () => setTries(({ count }) => ({ count: count + 1, hasFailed: false })));
  return (
    <Image
      accessible={Boolean(alt)}
      cachePolicy="memory-disk"
      {...picture}
      accessibilityLabel={alt}
      key={tries.count}
      onError={(event) => {
        setTries(({ count }) => ({ count, hasFailed: true }));
        onError?.(event);
      }}
    />
  );
}
