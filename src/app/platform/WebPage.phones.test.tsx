import { act, render, waitFor } from '@testing-library/react-native';
import { Linking, Platform } from 'react-native';
import { createOnShouldStartLoadWithRequest } from 'react-native-webview/src/WebViewShared';

import { WebPage } from './WebPage';

type Props = Parameters<typeof createOnShouldStartLoadWithRequest>;
type Page = {
  originWhitelist: Props[1];
  onShouldStartLoadWithRequest: Props[2];
  source: { uri: string };
  onContentProcessDidTerminate: () => void;
  onRenderProcessGone: () => void;
};
let mockPage: Page | undefined;
const mockLoad = jest.fn();
jest.mock('react-native-webview', () => ({
  __esModule: true,
  default: (props: typeof mockPage) => {
    mockPage = props;
    require('react').useEffect(mockLoad, []);
    return null;
  },
}));

test('a page leads to other pages only, and opens neither this app nor another', async () => {
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(true);
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  render(<WebPage url="https://gym.example/" />);
  await waitFor(() => expect(mockPage).toBeDefined());
  if (!mockPage) return;

  const followed: string[] = [];
  const follow = createOnShouldStartLoadWithRequest(
    (isFollowed, url) => isFollowed && followed.push(url),
    mockPage.originWhitelist,
    mockPage.onShouldStartLoadWithRequest,
  );
  for (const url of [
    'https://gym.example/plan',
    'http://gym.example/old',
    'about:blank',
    'pelidor://reset-password/1',
    'intent://gym.example#Intent;scheme=https;end',
    'tel:112',
    'file:///data/plan',
    'javascript:alert(1)',
  ]) {
    follow({ nativeEvent: { url } } as never);
  }
  await act(() => jest.advanceTimersByTimeAsync(0));
  expect(followed).toEqual(['https://gym.example/plan', 'about:blank']);
  expect(mockPage.source.uri).toBe('https://gym.example/old');
  expect(openURL).not.toHaveBeenCalled();
});

test('a page that the phone has ended loads again', async () => {
  render(<WebPage url="https://gym.example/plan" />);
  await waitFor(() => expect(mockPage?.source.uri).toBe('https://gym.example/plan'));
  expect(mockLoad).toHaveBeenCalledTimes(1);
  act(() => mockPage?.[Platform.OS === 'ios' ? 'onContentProcessDidTerminate' : 'onRenderProcessGone']());
  expect(mockLoad).toHaveBeenCalledTimes(2);
});
