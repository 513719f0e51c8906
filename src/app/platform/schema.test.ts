import { reportError } from './crashReporting';
import { countSent, flag, id, laidOver, list, maybe, number, oneOf, orNull, readAs, record, text } from './schema';

jest.mock('./crashReporting', () => ({ reportError: jest.fn() }));

const Comment = record({ id, text, likes: number });
const Post = record({
  id,
  title: text,
  size: maybe(number),
  until: orNull(number),
  isOpen: flag,
  kind: oneOf('PLAIN', 'RICH'),
  comments: list(Comment),
  author: record({ name: text }),
});

const nothing = { title: '', until: null, isOpen: false, kind: 'PLAIN', comments: [], author: { name: '' } };

test.each([
  ['missing', {}],
  ['null', Object.fromEntries(Object.keys(nothing).map((name) => [name, null]))],
  ['of another kind', { title: {}, size: 'big', until: [], kind: 'ODD', comments: 'none', author: 5 }],
])('what is %s is empty', (_, sent) => {
  expect(readAs(Post, { id: 1, ...sent })).toEqual({ id: 1, ...nothing });
});

test('numbers come as texts, but an id is not always one', () => {
  expect(readAs(Post, { id: '7', size: '2.5', until: '9' })).toMatchObject({ id: 7, size: 2.5, until: 9 });
  expect(['b3', '1e5', '007'].map((id) => readAs(Post, { id })?.id)).toEqual(['b3', '1e5', '007']);
});

test.each([
  [true, [true, 'true', 1, '1', 'Y', '2027-01-15']],
  [false, [false, 'false', 'f', 0, '0', 'No', '', {}, '0000-00-00 00:00:00']],
])('a flag says %s in many ways', (isOpen, ways) => {
  for (const sent of ways) expect(readAs(Post, { id: 1, isOpen: sent })).toMatchObject({ isOpen });
});

test('what is complete, and what it does not know, stays as it was sent', () => {
  const comment = { id: 2, text: 'a', likes: 0, mood: null };
  const post = { ...nothing, id: 1, size: 3, comments: [comment], place: null, tags: [null] };
  expect(readAs(Post, post)).toBe(post);
  const changed = readAs(Post, { ...post, title: null });
  expect(changed).toEqual({ ...post, title: '' });
  expect(changed?.comments).toBe(post.comments);
});

test('a record without its id is none: it costs its own row, and that is reported', () => {
  const comments = [{ id: 2 }, { text: 'lost' }, null, 'odd', { id: '3' }];
  const post = readAs(Post, { id: 1, comments });
  expect(post?.comments.map((comment) => comment.id)).toEqual([2, 3]);
  expect(countSent(post?.comments ?? [])).toBe(5);
  expect(reportError).toHaveBeenCalledTimes(1);
  for (const sent of [undefined, null, '', 'text', [], { title: 'a' }, { id: '' }]) {
    expect(readAs(Post, sent)).toBeUndefined();
  }
});

test.each([[''], [null], [{}], [[]]])('%j is an empty list, a record without anything, or none', (sent) => {
  const Counts = record({ unread: number });
  expect([list(Post), Counts, orNull(Post)].map((schema) => readAs<unknown>(schema, sent))).toEqual([
    [],
    { unread: 0 },
    null,
  ]);
});

test('what an answer lacks stays as it was, also inside its records', () => {
  const before = { name: 'Ann', tags: ['a'], skin: { accent: 'red', isDark: true } };
  expect(laidOver(before, { name: null, skin: { isDark: false } })).toEqual({
    name: null,
    tags: ['a'],
    skin: { accent: 'red', isDark: false },
  });
  expect(['OK', null, { skin: null, name: undefined }].map((after) => laidOver(before, after))).toEqual([
    before,
    before,
    before,
  ]);
});
