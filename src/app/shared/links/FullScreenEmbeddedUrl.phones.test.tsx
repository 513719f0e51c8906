import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { BackHandler, Linking, Platform, View } from 'react-native';

import { setEmbeddedUrl } from '@/shared/state/actions';

import { renderInApp } from '../../../../tests/unit/app';
import { pressBack } from '../../../../tests/unit/pressBack';
import { FullScreenEmbeddedUrl } from './FullScreenEmbeddedUrl';

const MockPage = View;
jest.mock('@/platform/WebPage', () => ({
  WebPage: ({ url }: { url: string }) => <MockPage accessible aria-label={`page ${url}`} />,
}));
jest.mock('@/platform/PdfPage', () => ({
  PdfPage: ({ url, onFail }: { url: string; onFail: () => void }) => (
    <MockPage accessible aria-label={`pdf ${url}`} onLayout={onFail} />
  ),
}));

const shown = () => screen.queryByLabelText(/^(page|pdf) /)?.props['aria-label'] ?? null;

function renderViewer() {
  const { store } = renderInApp(<FullScreenEmbeddedUrl />);
  return { store, open: (url?: string) => act(() => void store.dispatch(setEmbeddedUrl(url))) };
}

const onAndroid = Platform.OS === 'android' ? 'pdf' : 'page';

test.each([
  ['https://gym.example/plan', 'page https://gym.example/plan'],
  ['HTTP://Gym.example/', 'page https://Gym.example/'],
  [' https://gym.example/plan\n', 'page https://gym.example/plan'],
  ['https://gym.example/view?file=plan.pdf&page=2', `${onAndroid} https://gym.example/view?file=plan.pdf&page=2`],
  ['https://gym.example/PLAN.PDF', `${onAndroid} https://gym.example/PLAN.PDF`],
  ['https://gym.example/@ann?to=a@b.example', 'page https://gym.example/@ann?to=a@b.example'],
  ['http://gym.example/plan.pdf', `${onAndroid} https://gym.example/plan.pdf`],
  [undefined, null],
  ['https://www.gym.example@evil.example/login', null],
  ['https://evil.example\\@gym.example/login', null],
  ['https://', null],
  ['javascript:alert(1)//https://gym.example', null],
  [' JavaScript:alert(1)', null],
  ['java\nscript:alert(1)', null],
  ['data:text/html,<h1>https://gym.example</h1>', null],
  ['blob:https://gym.example/1', null],
  ['file:///data/plan.pdf', null],
  ['intent://gym.example#Intent;scheme=https;end', null],
])('%j is shown as %j', (url, expected) => {
  renderViewer().open(url);
  expect(shown()).toBe(expected);
});

test.each([
  ['its button', () => fireEvent.press(screen.getByRole('button', { name: 'Close' }))],
  ['the back button', pressBack],
])('follows the address until %s closes it', async (_, close) => {
  jest.spyOn(BackHandler, 'addEventListener');
  const { store, open } = renderViewer();
  open('https://gym.example/1');
  open('https://gym.example/2');
  expect(shown()).toBe('page https://gym.example/2');

  close();

  await waitFor(() => expect(shown()).toBeNull());
  expect(store.getState().shared.data.embeddedUrl).toBe('');
});

test('a document that can not be shown says so, and closes', async () => {
  if (Platform.OS !== 'android') return;
  const { open } = renderViewer();
  open('https://gym.example/plan.pdf');
  fireEvent(screen.getByLabelText(/^pdf /), 'layout');
  await screen.findByText('This document could not be opened. Please try again.');
  await waitFor(() => expect(shown()).toBeNull());
});

test('what only other apps of an Android phone show goes to its browser', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const { open, store } = renderViewer();
  const plan = 'https://gym.example/plan.docx?signature=1';
  open(plan);
  if (Platform.OS === 'ios') return expect(shown()).toBe(`page ${plan}`);
  await waitFor(() => expect(store.getState().shared.data.embeddedUrl).toBe(''));
  expect(openURL.mock.calls).toEqual([[plan]]);
  expect(shown()).toBeNull();
});
