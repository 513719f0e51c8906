import AsyncStorage from '@react-native-async-storage/async-storage';

import { submitLogout } from '@/modules/auth/operations';
import { setHiddenWorkoutsToggle } from '@/modules/workouts/actions';

import { setAppState, startApp } from '../../../tests/unit/app';
import { draftWritten } from './drafts';

const mockFolder = { name: '0F1E2D3C-0000-4000-8000-000000000001' };
const photo = () => `file:///var/mobile/Containers/Data/Application/${mockFolder.name}/Library/Caches/1.jpg`;
jest.mock('expo-file-system', () => ({
  Paths: {
    get cache() {
      return { uri: `file:///private/var/mobile/Containers/Data/Application/${mockFolder.name}/Library/Caches/` };
    },
  },
}));

test("a coach's choice of hidden workouts is back at the next start, even after a sign-out", async () => {
  const app = await startApp('cole.hart@example.test');
  app.store.dispatch(setHiddenWorkoutsToggle(true));
  await app.flush();
  const isHiddenShown = ({ store }: typeof app) => store.getState().workouts.ui.hiddenWorkoutsToggle;

  app.store.dispatch(submitLogout());
  expect(isHiddenShown(app)).toBe(false);
  const next = await app.restart();
  expect(isHiddenShown(next)).toBe(true);
  expect(next.store.getState().auth.data.currentUser).toEqual({});
});

test('a photo that waits for the network is found again after an update of the app, which moves its files', async () => {
  const app = await startApp('ann.lee@example.test');
  const waiting = () => ({ id: '1', values: { media: [{ mediaUrl: photo(), picked: { filePath: photo() } }] } });
  app.store.dispatch(draftWritten({ key: 'post', draft: waiting() }));
  await app.flush();
  mockFolder.name = '0F1E2D3C-0000-4000-8000-000000000002';
  const { store } = await app.restart();
  expect(store.getState().drafts.post).toEqual([waiting()]);
});

test('who restarts his iPhone stays signed in, although it starts the app before he unlocks it', async () => {
  const app = await startApp('ann.lee@example.test');
  await app.flush();
  const { multiGet, getAllKeys } = jest.mocked(AsyncStorage);
  const unlocks = [multiGet, getAllKeys].map((read: jest.Mock) => {
    const opened = read.getMockImplementation();
    read.mockRejectedValue(new Error('Failed to read storage file.'));
    return () => read.mockImplementation(opened);
  });
  setAppState('background');
  const next = app.restart();
  await jest.advanceTimersByTimeAsync(1000);
  for (const unlock of unlocks) unlock();
  setAppState('active');
  expect((await next).store.getState().auth.data.currentUser.first).toBe('Ann');
});

test.each(['drafts', 'entered'])('the app starts although "%s" holds something strange', async (key) => {
  const app = await startApp('ann.lee@example.test');
  await app.flush();
  await AsyncStorage.setItem(key, '{"12:7:2027-01-01":null}');
  const { store } = await app.restart();
  expect(store.getState().auth.data.currentUser.first).toBe('Ann');
});
