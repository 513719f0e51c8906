import { getFontSize } from './getFontSize';

test.each([
  [[16, 359], 12.8],
  [[16, 360], 16],
  [[16, 768], 16],
  [[16, 359, 0.5], 8],
  [[16, 767, 0.5, 0.75], 12],
  [[16, 768, 0.5, 0.75], 16],
] as [Parameters<typeof getFontSize>, number][])('%p gives %p', (args, expected) => {
  expect(getFontSize(...args)).toBeCloseTo(expected);
});
