import type { RefObject } from 'react';
import type { View } from 'react-native';

type Words = { message: string; title: string };

/** A browser that can't share files downloads the picture. */
export async function sharePicture(view: RefObject<View | null>, { message, title }: Words): Promise<void> {
  const { captureRef } = await import('react-native-view-shot');
  const address = await captureRef(view, { format: 'jpg', quality: 0.9, result: 'data-uri' });
  const file = new File([await (await fetch(address)).blob()], `${message}.jpg`, { type: 'image/jpeg' });
  if (navigator.canShare?.({ files: [file] })) {
    await navigator.share({ files: [file], text: message, title });
    return;
  }
  const link = document.createElement('a');
  link.href = address;
  link.download = file.name;
  link.click();
}
