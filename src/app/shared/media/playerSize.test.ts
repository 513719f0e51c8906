import { playerSize } from './playerSize';

test.each([
  { picture: undefined, size: { width: 360, height: 225 } },
  { picture: { width: 1920, height: 1080 }, size: { width: 360, height: 225 } },
  { picture: { width: 1920, height: 800 }, size: { width: 360, height: 225 } },
  { picture: { width: 600, height: 600 }, size: { width: 360, height: 400 } },
  { picture: { width: 1080, height: 1920 }, size: { width: 360, height: 700 } },
])('on a screen of 400 by 800, $picture plays in $size', ({ picture, size }) => {
  expect(playerSize({ width: 400, height: 800 }, picture)).toEqual(size);
});
