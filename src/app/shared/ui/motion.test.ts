import { AccessibilityInfo } from 'react-native';

test('nothing moves for users who want no motion, from the moment they say so', async () => {
  const { isReduceMotionEnabled, addEventListener } = AccessibilityInfo;
  jest.mocked(isReduceMotionEnabled).mockResolvedValueOnce(true);
  const { moving } = await import('./motion');
  await null;
  expect(moving(200)).toBe(0);
  const [[, tell] = []] = jest.mocked(addEventListener).mock.calls as unknown as [string, (isOn: boolean) => void][];
  tell?.(false);
  expect(moving(200)).toBe(200);
});
