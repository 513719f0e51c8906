import { mention, nothingWritten, readWritten, storedText, typedName, typeText } from './mentions';

const bo = { id: 7, first: 'Bo', last: 'Li' };
const ann = { id: 42, first: 'Ann', last: 'Lee' };
const otherAnn = { id: 43, first: 'Ann', last: 'Lee' };
const bothNamed = ['@bo', bo, '@Bo Li @an', ann];

/** Types texts one after the other; a person in place of a text is picked. */
const write = (steps: (string | typeof bo)[], start = nothingWritten) =>
  steps.reduce((written, step) => (typeof step === 'string' ? typeText(written, step) : mention(written, step)), start);

test.each<[string, (string | typeof bo)[], string]>([
  ['a pick', ['hi @an', ann], 'hi [u=42|Ann Lee]&nbsp;'],
  ['a name typed by hand', ['hi @Ann Lee'], 'hi @Ann Lee'],
  ['namesakes', ['@an', otherAnn, '@Ann Lee, @an', ann], '[u=43|Ann Lee]&nbsp;, [u=42|Ann Lee]&nbsp;'],
  ['one namesake in place of the other', ['@an', otherAnn, '', '@an', ann], '[u=42|Ann Lee]&nbsp;'],
  ['the same person again', ['@an', ann, '@Ann Lee @an', ann], '[u=42|Ann Lee]&nbsp; @Ann Lee'],
  ['text right behind it', ['@bo', bo, '@Bo Lis bar'], '[u=7|Bo Li]&nbsp;s bar'],
  ['a name that was changed', ['@bo', bo, '@Bob Li'], '@Bob Li'],
  ['a name that was mended', ['@bo', bo, '@Bo L', '@Bo Li', '@Bo Li!'], '[u=7|Bo Li]&nbsp;!'],
  ['text before it', ['@bo', bo, 'Go, @Bo Li'], 'Go, [u=7|Bo Li]&nbsp;'],
  ['the word that is typed, not an earlier one', ['@an @an', ann], '@an [u=42|Ann Lee]&nbsp;'],
  ['a word in the middle', ['so  is he', 'so @bo is he', bo], 'so [u=7|Bo Li]&nbsp; is he'],
  ['in front of a word', ['great work', '@bogreat work', bo], '[u=7|Bo Li]&nbsp; great work'],
  ['in front of a full stop', ['so.', 'so @bo.', bo], 'so [u=7|Bo Li]&nbsp;.'],
  [
    'in front of a name',
    ['@an', ann, '@@Ann Lee', '@b@Ann Lee', '@bo@Ann Lee', bo],
    '[u=7|Bo Li]&nbsp; [u=42|Ann Lee]&nbsp;',
  ],
  ['the first of two names deleted', [...bothNamed, '@Ann Lee'], '[u=42|Ann Lee]&nbsp;'],
  ['the same, letter by letter', [...bothNamed, '@B@Ann Lee', '@@Ann Lee', '@Ann Lee'], '[u=42|Ann Lee]&nbsp;'],
  ['the second one deleted', [...bothNamed, '@Bo Li '], '[u=7|Bo Li]&nbsp; '],
])('%s', (_, steps, stored) => expect(storedText(write(steps))).toBe(stored));

test('an edit keeps the mentions that came with the text', () => {
  const stored = 'So [u=42|Ann Lee]&nbsp; beat [u=900|Mary Ann Poe]&nbsp;again.';
  const written = readWritten(stored);
  expect([written.text, storedText(written)]).toEqual(['So @Ann Lee beat @Mary Ann Poeagain.', stored]);
  expect(storedText(write(['So @Ann Lee beat me and @Mary Ann Poeagain.'], written))).toBe(
    stored.replace('beat', 'beat me and'),
  );
});

test.each([
  ['@a', undefined],
  ['@an', 'an'],
  ['so\n@AN', 'AN'],
  ['@ann ', undefined],
  ['mail@an', undefined],
])('people are offered for %j: %s', (text, name) => expect(typedName(write([text]))).toBe(name));
