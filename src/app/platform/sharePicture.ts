import type { RefObject } from 'react';
import type { View } from 'react-native';

type Words = { message: string; title: string };

/** Shares a picture of the view. Ends when the phone's share sheet has closed. */
export async function sharePicture(view: RefObject<View | null>, { message, title }: Words): Promise<void> {
  // Loaded only now: few users ever share.
  const [{ captureRef }, { default: Share }] = await Promise.all([
    import('react-native-view-shot'),
    import('react-native-share'),
  ]);
  const picture = await captureRef(view, { format: 'jpg', quality: 0.9, result: 'base64' });
  await Share.open({
    failOnCancel: false,
    message,
    title,
    type: 'image/jpeg',
    url: `data:image/jpeg;base64,${picture}`,
    // Android lets other apps read the picture in this storage only.
    useInternalStorage: true,
  });
}
