/*
 * Plays through a photo taken just as Android ends the app, and checks that it reaches the user
 * who took it and nobody else. `open` stands for a start of the app with the menu on its page, and
 * `unmount` for its end; the phone's storage and `mockCamera` carry over between the starts.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';

import { renderInApp, startApp } from '../../../../tests/unit/app';
import { PickMenu } from './PickMenu';

const photo = { uri: 'file:///cache/knee.gif', mimeType: 'image/gif', width: 10, height: 10 };

// As on Android: what the ended app was waiting for comes to the next one, once.
const mockCamera = { left: null as object | null };
jest.mock('expo-image-picker', () => ({
  UIImagePickerControllerQualityType: {},
  UIImagePickerPreferredAssetRepresentationMode: {},
  VideoExportPreset: {},
  // Stays pending, as the app ends before the camera answers. So `PickMenu` doesn't get to remove
  // its note of who was picking.
  launchCameraAsync: () => new Promise(() => {}),
  getPendingResultAsync: async () => {
    const { left } = mockCamera;
    mockCamera.left = null;
    return left;
  },
}));
jest.mock('@/platform/cameraPermission', () => ({ requestCameraPermission: async () => true }));

async function open(email: string) {
  const onPicked = jest.fn();
  const { store } = await startApp(email);
  const { unmount } = renderInApp(
    <PickMenu label="Add photo or video" onPicked={onPicked}>
      <Text>Add</Text>
    </PickMenu>,
    store,
  );
  // Gives the menu time to look for an interrupted pick. Without it, the check that nothing came
  // would pass before anything could have come.
  await act(() => jest.advanceTimersByTimeAsync(100));
  return { onPicked, unmount };
}

test('a photo that was taken while Android ended the app comes to who took it, where it was to go', async () => {
  const { unmount } = await open('ann.lee@example.test');
  fireEvent.press(screen.getByRole('button', { name: 'Add photo or video' }));
  fireEvent.press(await screen.findByRole('button', { name: 'Take Photo' }));
  unmount();
  mockCamera.left = { canceled: false, assets: [photo] };

  const another = await open('eva.stone@example.test');
  // The note names another user, so the menu leaves both it and the photo alone. That is why the
  // first user still gets the photo below.
  expect(another.onPicked).not.toHaveBeenCalled();
  another.unmount();

  const { onPicked } = await open('ann.lee@example.test');
  await waitFor(() => expect(onPicked).toHaveBeenCalledWith(expect.objectContaining({ filePath: photo.uri })));
});
