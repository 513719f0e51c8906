import { isIn } from './askWhichText';

const video = { id: 3, type: 'VIDEO', thumbnailUrl: null };

test.each([
  ['a text that the service has trimmed', { text: 'At six. ' }, true],
  ['another text', { text: 'At seven.' }, false],
  ['a video that has its thumbnail by now', { text: 'At six.', media: [video] }, true],
  ['another video', { media: [{ ...video, id: 4 }] }, false],
  ['no video any more', { media: [] }, false],
  ['its groups', { groupIds: [21, 22] }, true],
  ['one of its groups', { groupIds: [21] }, false],
])('%s counts as saved with a post: %j %s', (_, values, isSaved) => {
  const newest = { text: 'At six.', media: [{ ...video, thumbnailUrl: '/3.jpg' }], groupIds: [21, 22] };
  expect(isIn(newest, { values })).toBe(isSaved);
});
