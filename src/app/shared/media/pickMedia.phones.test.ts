import { phone } from '@/platform/phone';
import { showAlert } from '@/shared/feedback/alerts';

import { handleAccessCamera, handleAccessPhotoLibrary, type PickedMedia } from './pickMedia';

type Asset = { duration?: number | null };
const mockPicker = { asset: null as Asset | null, isAllowed: true, open: jest.fn() };
jest.mock('expo-image-picker', () => {
  const open = async (options: { videoExportPreset?: number }) => {
    mockPicker.open(options);
    const { asset } = mockPicker;
    // An iPhone hands over its own format, which many browsers don't play, unless it is told another.
    const isOwn = asset?.duration != null && options.videoExportPreset === undefined;
    return { assets: asset && [isOwn ? { ...asset, mimeType: 'video/quicktime' } : asset] };
  };
  return {
    UIImagePickerPreferredAssetRepresentationMode: { Current: 'current' },
    UIImagePickerControllerQualityType: { VGA640x480: 3 },
    VideoExportPreset: { H264_1280x720: 6 },
    launchImageLibraryAsync: open,
    launchCameraAsync: open,
  };
});

const mockWritten: object[] = [];
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpeg', PNG: 'png', WEBP: 'webp' },
  ImageManipulator: {
    manipulate(uri: string) {
      if (uri.includes('damaged')) throw new Error('Damaged');
      let size: object | undefined;
      const saveAsync = async (options: object) => {
        mockWritten.push({ size, ...options });
        return { uri: 'file:///written' };
      };
      return {
        resize(to: object) {
          size = to;
        },
        renderAsync: async () => ({ saveAsync, release() {} }),
        release() {},
      };
    },
  },
}));
jest.mock('@/platform/cameraPermission', () => ({ requestCameraPermission: async () => mockPicker.isAllowed }));
jest.mock('@/shared/feedback/alerts', () => ({ showAlert: jest.fn(async () => {}) }));

const photo = { uri: 'file:///cache/a1.jpeg', mimeType: 'image/jpeg', width: 4000, height: 3000, duration: null };

async function pickFromLibrary(asset: object | null): Promise<PickedMedia | undefined> {
  mockPicker.asset = asset;
  mockWritten.length = 0;
  let picked: PickedMedia | undefined;
  await handleAccessPhotoLibrary((media) => {
    picked = media;
  });
  return picked;
}

const isAndroid = phone === 'android';

test('hands over a photo, in the size of the phone', async () => {
  expect(await pickFromLibrary(photo)).toEqual({
    type: 'image',
    extendedType: 'image/jpeg',
    filePath: 'file:///written',
    name: 'a1.jpeg',
  });
  expect(mockWritten).toEqual([{ size: { width: isAndroid ? 1200 : 3000 }, compress: 0.9, format: 'jpeg' }]);
});

test.each<[string, object, object[], Partial<PickedMedia>]>([
  [
    'a small PNG',
    { ...photo, mimeType: 'image/png', width: 90, height: 80 },
    // Its metadata may tell where it was taken.
    [{ size: undefined, compress: 0.9, format: 'png' }],
    { extendedType: 'image/png' },
  ],
  [
    'a format that only phones show',
    { ...photo, mimeType: 'image/heic', width: 3000, height: 4000 },
    [{ size: { height: isAndroid ? 1200 : 3000 }, compress: 0.9, format: 'jpeg' }],
    { extendedType: 'image/jpeg', name: 'a1.jpeg.jpg' },
  ],
  ['an animated picture', { ...photo, mimeType: 'image/gif' }, [], { filePath: photo.uri }],
  [
    'a video',
    { ...photo, mimeType: 'video/mp4', duration: 0 },
    [],
    { type: 'video', extendedType: 'video/mp4', filePath: photo.uri },
  ],
])('%s', async (_, asset, written, expected) => {
  expect(await pickFromLibrary(asset)).toMatchObject(expected);
  expect(mockWritten).toEqual(written);
});

test('a cancel says nothing, a failure does', async () => {
  expect(await pickFromLibrary(null)).toBeUndefined();
  expect(showAlert).not.toHaveBeenCalled();
  expect(await pickFromLibrary({ ...photo, uri: 'file:///damaged' })).toBeUndefined();
  expect(showAlert).toHaveBeenCalledWith(
    'Error',
    'Something went wrong when trying to upload media, please try again.',
  );
});

test('the camera opens only with permission', async () => {
  mockPicker.isAllowed = false;
  const onPicked = jest.fn();
  await handleAccessCamera('video', onPicked);
  expect(mockPicker.open).not.toHaveBeenCalled();
  expect(showAlert).toHaveBeenCalledWith(
    'Error',
    'You have denied camera permission. To use the camera please enable camera permission in device settings.',
  );

  mockPicker.isAllowed = true;
  mockPicker.asset = photo;
  await handleAccessCamera('video', onPicked);
  expect(mockPicker.open).toHaveBeenCalledWith(expect.objectContaining({ mediaTypes: ['videos'], videoQuality: 3 }));
  expect(onPicked).toHaveBeenCalledTimes(1);
});
