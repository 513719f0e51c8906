import { phone } from '@/platform/phone';

import type { PickedMedia } from './pickMedia';

const LONGEST_SIDE = phone === 'ios' ? 3000 : 1200;

/** Makes a picture small enough to send, without the data that tell where it was taken. */
export async function shrinkPicture(
  picked: PickedMedia,
  { width, height }: { width: number; height: number },
): Promise<PickedMedia> {
  const { type, extendedType, filePath, name } = picked;
  // An animated picture would lose its animation.
  if (type === 'video' || extendedType.includes('gif')) return picked;

  const { ImageManipulator, SaveFormat } = await import('expo-image-manipulator');
  const { WEBP, PNG, JPEG } = SaveFormat;
  const format = [WEBP, PNG, JPEG].find((one) => extendedType.includes(one));
  const context = ImageManipulator.manipulate(filePath);
  if (Math.max(width, height) > LONGEST_SIDE)
    context.resize(width > height ? { width: LONGEST_SIDE } : { height: LONGEST_SIDE });
  const image = await context.renderAsync();
  const written = { ...picked, filePath: (await image.saveAsync({ compress: 0.9, format: format ?? JPEG })).uri };
  image.release();
  context.release();
  return format ? written : { ...written, extendedType: 'image/jpeg', name: `${name}.jpg` };
}
