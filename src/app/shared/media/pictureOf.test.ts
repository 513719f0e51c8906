import { pictureOf } from './pictureOf';

test.each([
  ['EXTERNAL_URL', 'https://media2.giphy.com/media/1/giphy.gif?cid=1', true],
  ['EXTERNAL_URL', 'https://files.pelidor.example/1.gif', true],
  ['EXTERNAL_URL', 'https://evil.example/1.gif', false],
  ['EXTERNAL_URL', 'https://evil.example/media.giphy.com/1.gif', false],
  ['EXTERNAL_URL', 'https://notgiphy.com/1.gif', false],
  ['EXTERNAL_URL', 'https://media.giphy.com@evil.example/1.gif', false],
  ['EXTERNAL_URL', 'https://evil.example\\.giphy.com/1.gif', false],
  // The service says where its own files lie.
  ['IMAGE', 'https://storage.example/1.jpg', true],
] as const)('%s %s is loaded: %s', (type, mediaUrl, isLoaded) => {
  expect(pictureOf({ type, mediaUrl })).toBe(isLoaded ? mediaUrl : undefined);
});
