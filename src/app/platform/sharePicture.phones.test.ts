import type { View } from 'react-native';
import Share from 'react-native-share';
import { captureRef } from 'react-native-view-shot';

import { sharePicture } from './sharePicture';

jest.mock('react-native-share', () => ({ __esModule: true, default: { open: jest.fn(async () => ({})) } }));
jest.mock('react-native-view-shot', () => ({ captureRef: jest.fn(async () => 'QUJD') }));

test('the picture goes along in the request, and leaving without a choice is no failure', async () => {
  const view = { current: {} as View };
  await sharePicture(view, { message: 'Back Squat', title: 'Share Leaderboard Results' });
  expect(captureRef).toHaveBeenCalledWith(view, { format: 'jpg', quality: 0.9, result: 'base64' });
  expect(Share.open).toHaveBeenCalledWith({
    failOnCancel: false,
    message: 'Back Squat',
    title: 'Share Leaderboard Results',
    type: 'image/jpeg',
    url: 'data:image/jpeg;base64,QUJD',
  });
});
