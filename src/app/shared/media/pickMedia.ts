import type { ImagePickerAsset, ImagePickerResult } from 'expo-image-picker';

import { requestCameraPermission } from '@/platform/cameraPermission';
import { showAlert } from '@/shared/feedback/alerts';

import { shrinkPicture } from './shrinkPicture';

export type PickedMedia = {
  type: 'image' | 'video';
  /** MIME type */
  extendedType: string;
  filePath: string;
  name: string;
  title: string;
};

type OnPicked = (picked: PickedMedia) => void;

function readAsset({ uri, file, mimeType, duration }: ImagePickerAsset, title: string): PickedMedia {
  const type = duration == null ? 'image' : 'video';
  const extendedType = mimeType ?? (type === 'image' ? 'image/jpeg' : 'video/mp4');
  return { type, extendedType, filePath: uri, name: file?.name ?? uri.replace(/.*\//, ''), title };
}

type Picker = typeof import('expo-image-picker');

async function pick(open: (picker: Picker) => Promise<ImagePickerResult>, onPicked: OnPicked, title: string) {
  let picked: PickedMedia | undefined;
  try {
    const { assets } = await open(await import('expo-image-picker'));
    const asset = assets?.[0];
    if (asset) picked = await shrinkPicture(readAsset(asset, title), asset);
  } catch {
    void showAlert('Error', 'Something went wrong when trying to upload media, please try again.');
  }
  if (picked) onPicked(picked);
}

/** Offers the photos and videos of the phone. */
export async function handleAccessPhotoLibrary(onPicked: OnPicked, title = ''): Promise<void> {
  const open = ({ launchImageLibraryAsync, UIImagePickerPreferredAssetRepresentationMode: Representation }: Picker) =>
    launchImageLibraryAsync({
      mediaTypes: ['images', 'videos'],
      // JPEG and H.264 in place of what only iOS shows.
      preferredAssetRepresentationMode: Representation.Compatible,
    });
  await pick(open, onPicked, title);
}

/** Takes a photo or a video. */
export async function handleAccessCamera(type: PickedMedia['type'], onPicked: OnPicked, title = ''): Promise<void> {
  try {
    if (!(await requestCameraPermission())) {
      const message =
        'You have denied camera permission. To use the camera please enable camera permission in device settings.';
      return await showAlert('Error', message);
    }
  } catch (error) {
    return console.warn('Error asking for the camera permission', error);
  }
  await pick(({ launchCameraAsync }) => launchCameraAsync({ mediaTypes: [`${type}s`] }), onPicked, title);
}
