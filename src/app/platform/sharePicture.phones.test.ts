import { Platform, type View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

import { sharePicture } from './sharePicture';

const mockShared: object[] = [];
const mockIsAndroid = Platform.OS === 'android';
jest.mock('react-native-share', () => ({
  __esModule: true,
  default: {
    open: async ({ useInternalStorage, ...shared }: { useInternalStorage?: boolean }) => {
      // Android lets other apps read a picture in that storage only.
      if (mockIsAndroid && !useInternalStorage) throw new Error('No address');
      mockShared.push(shared);
    },
  },
}));
jest.mock('react-native-view-shot', () => ({ captureRef: jest.fn(async () => 'QUJD') }));

test('the picture goes along in the request, and leaving without a choice is no failure', async () => {
  const view = { current: {} as View };
  await sharePicture(view, { message: 'Back Squat', title: 'Share Leaderboard Results' });
  expect(captureRef).toHaveBeenCalledWith(view, { format: 'jpg', quality: 0.9, result: 'base64' });
  expect(mockShared).toEqual([
    {
      failOnCancel: false,
      message: 'Back Squat',
      title: 'Share Leaderboard Results',
      type: 'image/jpeg',
      url: 'data:image/jpeg;base64,QUJD',
    },
  ]);
});
