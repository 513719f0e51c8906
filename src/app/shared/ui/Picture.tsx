import { Image, type ImageProps } from 'expo-image';
import { type ReactNode, useState } from 'react';
import { Platform } from 'react-native';

import { CapturedImage } from '@/platform/CapturedImage';

import { useNextTry } from '../loading/useNextTry';

// In bytes. Without a limit iPhones keep large photos until their memory runs short.
if (Platform.OS === 'ios') Image.configureCache({ maxMemoryCost: 100_000_000 });

const files = new Map<unknown, string>();
/** Lets a photo that this phone has uploaded show from its file, until the one at its new addresses has loaded. */
export function showFromFile(file: string, addresses: (string | null)[]) {
  for (const address of addresses) if (address) files.set(address, file);
}

type Props = ImageProps & {
  /** Stands in for a picture that is missing, or could not be loaded. */
  fallback?: ReactNode;
  /** The page can be shared as a picture. */
  isCaptured?: boolean;
};

/**
 * A picture that is tried again if it could not be loaded. Phones also keep it in memory: otherwise they would decode
 * it each time that its row comes into view. Screen readers skip it unless it has an `alt`. The library loses the `alt`
 * in browsers, which would then read the file's name.
 */
export function Picture({ alt = '', fallback, isCaptured = false, onError, ...picture }: Props) {
  const [{ count, failed }, setTries] = useState<{ count: number; failed?: ImageProps['source'] }>({ count: 0 });
  useNextTry(failed !== undefined, () => setTries({ count: count + 1 }));
  if (fallback && picture.source === failed) return fallback;
  const Shown = isCaptured ? CapturedImage : Image;
  const file = files.get(picture.source);
  return (
    <Shown
      accessible={Boolean(alt)}
      cachePolicy="memory-disk"
      placeholder={file && { uri: file }}
      placeholderContentFit={picture.contentFit}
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
