import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { DeviceEventEmitter, Keyboard, TextInput } from 'react-native';

import { GifButton } from '@/shared/media/GifButton';
import * as pickMedia from '@/shared/media/pickMedia';
import type { CurrentUser } from '@/shared/types';
import { Picture } from '@/shared/ui/Picture';
import { sendingEnded, writersKey } from '@/store/drafts';
import { submitLogoutFulfilled, submitLogoutStart, updateProfileFulfilled } from '@/store/sharedActions';

import { renderInApp, signIn, startApp } from '../../../../tests/unit/app';
import { photo } from '../../../../tests/unit/pickedPhoto';
import { onKeyboard } from '../onKeyboard';
import { CommentBar } from './CommentBar';
import { CommentMedium } from './CommentMedium';
import { type Comment, useCommentDraft } from './useCommentDraft';

jest.mock('@/shared/media/pickMedia', () => require('../../../../tests/unit/pickedPhoto'));
// Node reads files as browsers do.
jest.mock('@/shared/media/mediaForm', () => jest.requireActual('@/shared/media/mediaForm.web'));
jest.mock('@/platform/hasFile', () => jest.requireActual('@/platform/hasFile.web'));

const sent: Comment[] = [];
let answer: { status: 'done'; result: unknown } | { status: 'failed'; text: string; failure: { message: string } };

function Bar({ keepsKeyboard }: { keepsKeyboard?: boolean }) {
  const draft = useCommentDraft({
    draftKey: 'entry 1',
    create: (comment) => ({
      mark: () => 0,
      send: () => async () => {
        sent.push(comment);
        return answer;
      },
      look: () => async () => ({ status: 'dropped' }),
    }),
  });
  return <CommentBar draft={{ ...draft, keepsKeyboard }} placeholder="Add a comment" />;
}

async function startBar(keepsKeyboard = false) {
  sent.length = 0;
  answer = { status: 'done', result: undefined };
  const app = await startApp('ann.lee@example.test');
  const view = renderInApp(<Bar keepsKeyboard={keepsKeyboard} />, app.store);
  const box = () => screen.getByLabelText('Add a comment');
  return { ...app, view, box, type: (text: string) => fireEvent.changeText(box(), text) };
}

test('an empty comment is not sent, and says why', async () => {
  await startBar();
  fireEvent.press(screen.getByLabelText('Send'));
  expect(await screen.findByText('Please add text or media to reply')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('OK'));
  expect(sent).toEqual([]);
});

test.each([
  ['the button', 'Send', 'press'],
  ["the keyboard's own key", 'Add a comment', 'submitEditing'],
])('what an iPhone corrects after %s is sent, and does not stay in the box', async (_, label, event) => {
  const { box, type } = await startBar();
  jest.spyOn(Keyboard, 'isVisible').mockReturnValueOnce(true);
  type('Nice wrk');
  fireEvent(screen.getByLabelText(label), event);
  type('Nice work');
  await waitFor(() => expect(sent).toMatchObject([{ text: 'Nice work' }]));
  expect(box()).toHaveProp('value', '');
});

test('an iPhone corrects the last word also where its keyboard stays, and the page stays with it', async () => {
  const { box, type } = await startBar(true);
  const goes = jest.fn();
  const stop = onKeyboard((coming) => coming ?? goes());
  const input = {
    blur() {
      DeviceEventEmitter.emit('keyboardWillHide');
      type('Nice work');
    },
    focus: jest.fn(),
  };
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValueOnce(input as never);
  type('Nice wrk');
  fireEvent.press(screen.getByLabelText('Send'));
  await waitFor(() => expect(sent).toMatchObject([{ text: 'Nice work' }]));
  expect(box()).toHaveProp('value', '');
  expect(input.focus).toHaveBeenCalled();
  expect(goes).not.toHaveBeenCalled();
  stop();
});

test("the keyboard's own key closes it also where it stays after the button", async () => {
  const { box, type } = await startBar(true);
  const input = { blur: jest.fn(), focus: jest.fn() };
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValueOnce(input as never);
  type('Nice work');
  fireEvent(box(), 'submitEditing');
  await waitFor(() => expect(sent).toMatchObject([{ text: 'Nice work' }]));
  expect(input.focus).not.toHaveBeenCalled();
});

test('sending waits for a photo that is on its way, and takes it along', async () => {
  const { service, box, type } = await startBar();
  service.addRule({ path: '/media/upload/image', delayMs: 3000 });
  fireEvent.press(screen.getByLabelText('Add photo or video'));
  fireEvent.press(screen.getByText('Media Library'));
  type('Sore knee');
  await waitFor(() => expect(screen.getByLabelText('Send')).toBeEnabled());
  fireEvent.press(screen.getByLabelText('Send'));
  expect(box()).toHaveProp('value', '');
  expect(sent).toEqual([]);
  await waitFor(() => expect(sent).toMatchObject([{ text: 'Sore knee', medium: { type: 'IMAGE' } }]));
});

test('nothing is sent while a picked video is being made ready, which may take longer than the picker stays', async () => {
  let finish = () => {};
  jest.spyOn(pickMedia, 'handleAccessPhotoLibrary').mockImplementationOnce(
    (onPicked) =>
      new Promise((resolve) => {
        finish = () => {
          onPicked(photo);
          resolve();
        };
      }),
  );
  const { box, type } = await startBar();
  fireEvent.press(screen.getByLabelText('Add photo or video'));
  fireEvent.press(screen.getByText('Media Library'));
  type('Look at this');
  fireEvent.press(screen.getByLabelText('Send'));
  fireEvent(box(), 'submitEditing');
  expect(box()).toHaveProp('value', 'Look at this');

  await act(async () => finish());
  fireEvent.press(screen.getByLabelText('Send'));
  await waitFor(() => expect(sent).toMatchObject([{ text: 'Look at this', medium: { type: 'IMAGE' } }]));
});

test('a photo that could not be uploaded stays in its box, also over a restart, and goes with the comment', async () => {
  const app = await startBar();
  const { service, view, box } = app;
  const upload = { path: '/media/upload/image', times: 0, drop: true } as const;
  service.addRule(upload);
  fireEvent.press(screen.getByLabelText('Add photo or video'));
  fireEvent.press(screen.getByText('Media Library'));
  fireEvent.press(await screen.findByLabelText('Remove photo or video'));
  await screen.findByLabelText('Add photo or video');
  fireEvent.press(screen.getByLabelText('Add photo or video'));
  fireEvent.press(screen.getByText('Media Library'));
  await screen.findByLabelText('Remove photo or video');
  fireEvent.changeText(box(), 'Sore knee');
  fireEvent.press(screen.getByLabelText('Send'));
  // Of a post the form has closed by now.
  await screen.findByText(/^Your photo waits where you left it\.\s+There was no answer/);
  fireEvent.press(screen.getByText('OK'));
  expect([sent, box().props.value]).toEqual([[], 'Sore knee']);
  view.unmount();

  const next = await app.restart();
  service.clearRules();
  renderInApp(<Bar />, next.store);
  fireEvent.press(screen.getByLabelText('Send'));
  await waitFor(() => expect(sent).toMatchObject([{ text: 'Sore knee', medium: { type: 'IMAGE' } }]));
  expect(sent[0]?.medium?.id).toBeGreaterThan(0);
  await waitFor(() => expect(next.store.getState().drafts).toEqual({}));
});

test.each([{ drop: true as const }, { status: 500 }])(
  'a photo whose upload meets %j stays, and gives way to the next one',
  async (trouble) => {
    const { service } = await startBar();
    const pick = async () => {
      fireEvent.press(await screen.findByLabelText(/(Add|Replace) photo or video/));
      fireEvent.press(screen.getByText('Media Library'));
      await screen.findByLabelText('Remove photo or video');
    };
    service.addRule({ path: '/media/upload/image', ...trouble });
    await pick();
    await pick();
    fireEvent.press(screen.getByLabelText('Send'));
    await waitFor(() => expect(sent).toMatchObject([{ medium: { id: expect.any(Number) } }]));
    expect(sent[0]?.medium?.id).toBeGreaterThan(0);
    expect(service.requests().filter(({ path }) => path === '/media/upload/image')).toHaveLength(2);
  },
);

test('a photo that is refused goes, with a word, and leaves the one before it', async () => {
  const { service } = await startBar();
  const pick = () => {
    fireEvent.press(screen.getByLabelText(/(Add|Replace) photo or video/));
    fireEvent.press(screen.getByText('Media Library'));
  };
  pick();
  await screen.findByLabelText('Remove photo or video');
  service.addRule({ path: '/media/upload/image', status: 400, message: 'Too large' });
  pick();
  fireEvent.press(await screen.findByText('OK'));
  fireEvent.press(screen.getByLabelText('Send'));
  await waitFor(() => expect(sent).toHaveLength(1));
  const uploads = service.requests().filter(({ path }) => path === '/media/upload/image');
  expect(uploads.map(({ status }) => status)).toEqual([200, 400]);
});

test('a comment whose photo is refused on its way comes back without it', async () => {
  const { service, box, type } = await startBar();
  service.addRule({ path: '/media/upload/image', delayMs: 1000, status: 400, message: 'Too large' });
  fireEvent.press(screen.getByLabelText('Add photo or video'));
  fireEvent.press(screen.getByText('Media Library'));
  type('Sore knee');
  await waitFor(() => expect(screen.getByLabelText('Send')).toBeEnabled());
  fireEvent.press(screen.getByLabelText('Send'));
  fireEvent.press(await screen.findByText('OK'));
  await screen.findByLabelText('Add photo or video');
  expect([sent, box().props.value]).toEqual([[], 'Sore knee']);
});

test('a picture from another site leaves no empty box', () => {
  const medium = { id: 1, type: 'EXTERNAL_URL', mediaUrl: 'https://elsewhere.example/1.jpg', mediaKey: '' } as const;
  renderInApp(<CommentMedium medium={{ ...medium, thumbnailUrl: null, thumbnailKey: null, title: '' }} />);
  expect(screen.UNSAFE_queryByType(Picture)).toBeNull();
});

test('a GIF goes without the photo in the box, which stays there whatever becomes of the GIF', async () => {
  const { service, store } = await startBar();
  fireEvent.press(screen.getByLabelText('Add photo or video'));
  fireEvent.press(screen.getByText('Media Library'));
  await screen.findByLabelText('Remove photo or video');
  const pickGif = () => act(() => screen.UNSAFE_getByType(GifButton).props.onPick('https://gifs.example.test/ha.gif'));
  service.addRule({ path: '/media/url', status: 400, message: 'No such GIF' });
  pickGif();
  fireEvent.press(await screen.findByText('OK'));
  pickGif();
  await waitFor(() => expect(sent).toMatchObject([{ medium: { type: 'EXTERNAL_URL' } }]));
  fireEvent.press(screen.getByLabelText('Send'));
  await waitFor(() => expect(sent).toMatchObject([{}, { medium: { type: 'IMAGE' } }]));
  expect(store.getState().drafts).toEqual({});
});

test('what is left of a GIF that failed does not hide a refused text', async () => {
  const { store, box, type } = await startBar();
  const key = writersKey(store.getState().auth.data.currentUser, 'entry 1');
  answer = { status: 'failed', text: 'Too long', failure: { message: '' } };
  type('First');
  act(() => void store.dispatch(sendingEnded({ key, back: { id: 'gif', values: { text: '' } } })));
  fireEvent.press(screen.getByLabelText('Send'));
  fireEvent.press(await screen.findByText('OK'));
  expect(box()).toHaveProp('value', 'First');
});

test('what is written stays until it has arrived: in its box, for its writer, and behind what was written since', async () => {
  const app = await startBar();
  const { view, box, type, store } = app;
  answer = { status: 'failed', text: 'Too long', failure: { message: '' } };
  type('First');
  fireEvent.press(screen.getByLabelText('Send'));
  expect(box()).toHaveProp('value', '');
  type('Second');
  fireEvent.press(await screen.findByText('OK'));
  expect(box()).toHaveProp('value', 'Second');
  view.unmount();

  // It is another's in another organisation, and nobody's after a sign-out that nobody asked for.
  const user = store.getState().auth.data.currentUser as CurrentUser;
  store.dispatch(updateProfileFulfilled({ ...user, accountCode: 700 }));
  const elsewhere = renderInApp(<Bar />, store);
  expect(box()).toHaveProp('value', '');
  elsewhere.unmount();
  store.dispatch(updateProfileFulfilled(user));
  store.dispatch(submitLogoutFulfilled());
  const next = await app.restart();
  await signIn(next, 'ann.lee@example.test');
  renderInApp(<Bar />, next.store);
  expect(box()).toHaveProp('value', 'Second');
  answer = { status: 'done', result: undefined };
  fireEvent.press(screen.getByLabelText('Send'));
  expect(box()).toHaveProp('value', 'First');

  next.store.dispatch(submitLogoutStart(user.id));
  expect(next.store.getState().drafts).toEqual({});
});
