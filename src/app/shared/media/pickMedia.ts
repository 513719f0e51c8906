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
};

type OnPicked = (picked: PickedMedia) => void;

function readAsset({ uri, file, mimeType, duration }: ImagePickerAsset): PickedMedia {
  const type = duration == null ? 'image' : 'video';
  const extendedType = mimeType ?? (type === 'image' ? 'image/jpeg' : 'video/mp4');
  return { type, extendedType, filePath: uri, name: file?.name ?? uri.replace(/.*\//, '') };
}

type Picker = typeof import('expo-image-picker');
type Answer = Pick<ImagePickerResult, 'assets'> | null;

async function pick(open: (picker: Picker) => Promise<Answer>, onPicked: OnPicked) {
  let picked: PickedMedia | undefined;
  try {
    const asset = (await open(await import('expo-image-picker')))?.assets?.[0];
    if (asset) picked = await shrinkPicture(readAsset(asset), asset);
  } catch {
    void showAlert('Error', 'Something went wrong when trying to upload media, please try again.');
  }
  if (picked) onPicked(picked);
}

/** iPhones hand over pictures as they are, to be converted here, and videos smaller, as H.264, for all phones. */
const asShown = ({ UIImagePickerPreferredAssetRepresentationMode, VideoExportPreset }: Picker) => ({
  preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Current,
  videoExportPreset: VideoExportPreset.H264_1280x720,
});

/** Offers the photos and videos of the phone. */
export const handleAccessPhotoLibrary = (onPicked: OnPicked): Promise<void> =>
  pick((picker) => picker.launchImageLibraryAsync({ ...asShown(picker), mediaTypes: ['images', 'videos'] }), onPicked);

/** Takes a photo or a video. */
export async function handleAccessCamera(type: PickedMedia['type'], onPicked: OnPicked): Promise<void> {
  try {
    if (!(await requestCameraPermission())) {
      const message =
        'You have denied camera permission. To use the camera please enable camera permission in device settings.';
      return await showAlert('Error', message);
    }
  } catch (error) {
    return console.warn('Error asking for the camera permission', error);
  }
  const open = (picker: Picker) => {
    // iPhones hand over a new video as they have filmed it. The next larger formats are made for cutting, and far
    // larger.
    const videoQuality = picker.UIImagePickerControllerQualityType.VGA640x480;
    return picker.launchCameraAsync({ ...asShown(picker), mediaTypes: [`${type}s`], videoQuality });
  };
  await pick(open, onPicked);
}

/** The picture that was being taken when Android, short of memory, ended the app behind the camera. */
export const handleInterruptedPick = (onPicked: OnPicked): Promise<void> =>
  pick(async ({ getPendingResultAsync }) => {
    const answer = await getPendingResultAsync();
    return answer && 'assets' in answer ? answer : null;
  }, onPicked);
