/*
 * Checks the viewer from the store to the screen: which media open it, how it closes, and how a
 * video is played and sought. A medium is opened by dispatching `setDisplayedMedia`, as the app
 * does, and closing is checked in the same store. Videos run on `MockPlayer`, which has no clock:
 * a test sets `currentTime` and emits the end itself. Gestures are sent as raw responder events
 * with the coordinates that the components read.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { BackHandler } from 'react-native';

import { setDisplayedMedia } from '@/shared/state/actions';

import { renderInApp } from '../../../../tests/unit/app';
import { pressBack } from '../../../../tests/unit/pressBack';
import { MediaViewer } from './MediaViewer';

/** Plays at once and tells of it, as the phone's does. */
class MockPlayer {
  /**
   * The component creates its player itself, so the constructor leaves it here for the tests to
   * reach.
   */
  static last: MockPlayer;
  playing = false;
  status = 'readyToPlay';
  /**
   * In seconds. The expected times of the seek test follow from it.
   */
  duration = 60;
  currentTime = 0;
  private listeners: [string, (event?: object) => void][] = [];

  constructor(readonly source: string) {
    MockPlayer.last = this;
  }
  addListener(name: string, listener: (event?: object) => void) {
    // The same array goes into the list and into `remove`, because `indexOf` finds an entry by
    // identity.
    const entry: (typeof this.listeners)[0] = [name, listener];
    this.listeners.push(entry);
    return { remove: () => void this.listeners.splice(this.listeners.indexOf(entry), 1) };
  }
  emit(name: string, event?: object) {
    // Goes through a copy, since a listener may add or remove others while it runs.
    for (const [other, listener] of [...this.listeners]) if (other === name) listener(event);
  }
  private change(playing: boolean) {
    // Set before the listeners hear of it, so that one that reads `playing` finds the new state.
    this.playing = playing;
    this.emit('playingChange', { isPlaying: playing });
  }
  play = () => this.change(true);
  pause = () => this.change(false);
}

// Jest moves this call above the imports, hence the `require` inside. `MockPlayer` is touched when
// a component is drawn, and by then the class exists. `useState` keeps one player for as long as
// the component is mounted, where a plain `new` would make another at each redraw.
jest.mock('expo-video', () => {
  const { useState } = require('react');
  return { useVideoPlayer: (source: string) => useState(() => new MockPlayer(source))[0], VideoView: 'VideoView' };
});

/**
 * Gives null for a missing button, whereas `press` throws.
 */
const button = (name: string) => screen.queryByRole('button', { name });
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

function renderViewer() {
  const { store } = renderInApp(<MediaViewer />);
  return {
    store,
    open: (...medium: Parameters<typeof setDisplayedMedia>) =>
      act(() => void store.dispatch(setDisplayedMedia(...medium))),
  };
}

test.each([
  ['image', 'Photo'],
  ['video', 'Video'],
  ['external_url', null],
])('a medium of the type "%s" opens %j', async (mediaType, label) => {
  const { store, open } = renderViewer();
  open(mediaType, 'https://gym.example/1');
  // Looks for both labels, so that the type that must not open the viewer is checked against
  // either of them.
  const shown = ['Photo', 'Video'].find((name) => screen.queryAllByLabelText(name).length) ?? null;
  expect(shown).toBe(label);
  if (!label) return;

  press('Close');

  await waitFor(() => expect(button('Close') === null).toBe(true));
  expect(store.getState().shared.data.displayedMedia).toEqual({});
});

test('a photo that takes the whole screen goes with a swipe or the back button, another one with its cross alone', async () => {
  jest.spyOn(BackHandler, 'addEventListener');
  const { store, open } = renderViewer();
  const url = 'https://gym.example/1';
  const isOpen = () => store.getState().shared.data.displayedMedia?.url === url;
  // A positive way goes down, a negative one up. The 500 ms outlast the animation of 150 ms, after
  // which `SwipeAway` reports that the photo has gone.
  const swipe = async (way: number) => {
    const photo = screen.getByTestId('swiped');
    const at = (pageY: number) => ({ nativeEvent: { pageY } });
    fireEvent(photo, 'responderGrant', at(400));
    fireEvent(photo, 'responderMove', at(400 + way));
    fireEvent(photo, 'responderRelease', at(400 + way));
    await act(() => jest.advanceTimersByTimeAsync(500));
  };
  open('image', url, true);
  // 20 points are less than the 60 that a swipe needs, so the photo moves back. The 150 points
  // upwards below are enough.
  await swipe(20);
  expect(isOpen()).toBe(true);
  await swipe(-150);
  expect(isOpen()).toBe(false);
  open('image', url, true);
  pressBack();
  expect(isOpen()).toBe(false);
  // Without the third argument the photo doesn't take the whole screen, and the page gets no
  // `onBack`.
  open('image', url);
  pressBack();
  expect(isOpen()).toBe(true);
});

test('a video plays at once, and after its end again from the start', async () => {
  const { open } = renderViewer();
  open('video', 'https://gym.example/squat.mp4');
  // The player's code is loaded lazily, so its button appears some time after the medium is
  // opened.
  await screen.findByRole('button', { name: 'Pause' });
  const player = MockPlayer.last;
  expect(player).toMatchObject({ source: 'https://gym.example/squat.mp4', playing: true });

  press('Pause');
  expect(player.playing).toBe(false);
  expect(screen.queryByRole('adjustable') !== null).toBe(true);

  press('Play');
  // Stands at the end, so that the 0 expected below can come from nothing but the rewinding.
  player.currentTime = 60;
  act(() => player.emit('playToEnd'));
  expect(player).toMatchObject({ playing: false, currentTime: 0 });
  expect(screen.queryByRole('adjustable') === null).toBe(true);

  press('Play');
  expect(player.playing).toBe(true);
  expect(screen.queryByRole('adjustable') !== null).toBe(true);
});

test('a finger on the seek bar holds the video, moves it and lets it go on', async () => {
  const { open } = renderViewer();
  open('video', 'https://gym.example/squat.mp4');
  const bar = await screen.findByRole('adjustable');
  const player = MockPlayer.last;
  const at = (locationX: number) => ({ nativeEvent: { locationX } });

  // The bar turns a touch into a time by its width: 100 of 200 points is half of 60 seconds, so
  // 30. At 500 it would be 150 seconds, which is cut to 60, and 50 gives 15.
  fireEvent(bar, 'layout', { nativeEvent: { layout: { width: 200 } } });
  fireEvent(bar, 'responderGrant', at(100));
  expect(player).toMatchObject({ playing: false, currentTime: 30 });
  fireEvent(bar, 'responderMove', at(500));
  expect(player.currentTime).toBe(60);
  fireEvent(bar, 'responderMove', at(50));
  fireEvent(bar, 'responderRelease', at(50));
  expect(player).toMatchObject({ playing: true, currentTime: 15 });
  expect(screen.getByText('0:15')).toBeTruthy();
});
