import type { PickedMedia } from '@/shared/media/pickMedia';

export const photo: PickedMedia = {
  type: 'image',
  extendedType: 'image/jpeg',
  filePath: 'data:image/jpeg;base64,AAAA',
  name: 'knee.jpg',
};

/** In place of `pickMedia`: "Media Library" picks this photo. */
export const handleAccessPhotoLibrary = async (onPicked: (picked: PickedMedia) => void) => onPicked(photo);
