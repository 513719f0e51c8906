import { readMentions } from './readMentions';
import { richParts } from './richParts';

/** "<address>", "*mention*" and "_hashtag_". */
const marked = (text: string, hasHashtags = true) =>
  richParts(readMentions(text), hasHashtags)
    .map(({ text: part, kind }) => {
      if (kind === 'address') return `<${part}>`;
      return kind === 'mention' ? `*${part}*` : kind === 'hashtag' ? `_${part}_` : part;
    })
    .join('');

test.each([
  ['[u=12|Ann Lee]&nbsp; thanks', '*@Ann Lee* thanks'],
  ['[u=3|Mary Ann Lee]&nbsp;, and @Bo Li', '*@Mary Ann* Lee, and *@Bo Li*'],
  ['[u=3|Ann-Marie Lee]&nbsp; too', '@Ann-Marie Lee too'],
  ['See https://a.example/b#legday. Or (www.b.example)!', 'See <https://a.example/b#legday>. Or (<www.b.example>)!'],
  ['https://www.gym.example@evil.example/in', 'https://www.gym.example@evil.example/in'],
  ['https://a.example/@ann', '<https://a.example/@ann>'],
  ['#legday: 5 x 5', '_#legday_: 5 x 5'],
  ['#Kraftübung, #für_2 #تدريب!', '_#Kraftübung_, _#für_2_ _#تدريب_!'],
  ['', ''],
])('%s', (text, expected) => expect(marked(text)).toBe(expected));

test('hashtags are plain where there is nothing to open', () => {
  expect(marked('#legday www.a.example', false)).toBe('#legday <www.a.example>');
});
