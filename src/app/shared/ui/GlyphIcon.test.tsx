import { readFileSync } from 'node:fs';
import { render, screen } from '@testing-library/react-native';

import { buildTheme, ThemeProvider } from '@/shared/theme/Theme';

import { GlyphIcon } from './GlyphIcon';
import codes from './glyphs.generated.json';

const dark = buildTheme({ darknessMode: true });

/** What the font draws for each character: its glyph's outline, read from the tables "cmap", "loca" and "glyf". */
function outlines(font: Buffer) {
  const table = (tag: string) => {
    const record = font.indexOf(tag, 12, 'latin1');
    return font.subarray(font.readUInt32BE(record + 8));
  };
  const cmap = table('cmap');
  const subtables = Array.from({ length: cmap.readUInt16BE(2) }, (_, i) => cmap.subarray(cmap.readUInt32BE(8 + i * 8)));
  const groups = subtables.find((subtable) => subtable.readUInt16BE(0) === 12);
  if (!groups) throw new Error('The font has no table of 32-bit characters');
  const hasLongOffsets = table('head').readInt16BE(50) === 1;
  const loca = table('loca');
  const offset = (glyph: number) => (hasLongOffsets ? loca.readUInt32BE(glyph * 4) : loca.readUInt16BE(glyph * 2) * 2);

  const drawn = new Map<number, string>();
  for (let group = 16; group < 16 + groups.readUInt32BE(12) * 12; group += 12) {
    const [first, last, glyph] = [0, 4, 8].map((at) => groups.readUInt32BE(group + at)) as [number, number, number];
    for (let code = first; code <= last; code++) {
      const index = glyph + code - first;
      drawn.set(code, table('glyf').toString('hex', offset(index), offset(index + 1)));
    }
  }
  return drawn;
}

test('every glyph name has a character of its own, which the font draws', () => {
  const drawn = outlines(readFileSync('assets/fonts/pelidor-icons.ttf'));
  const values = Object.values(codes);

  expect(new Set(values).size).toBe(values.length);
  expect(Object.entries(codes).filter(([, code]) => !drawn.get(code))).toEqual([]);
  expect(codes).toMatchObject({
    link: 0xe977,
    'distance-covered': 0xe978,
    'distance-covered1': 0xe979,
    'heart-rate': 0xe97a,
    'sleep-moon': 0xe97b,
    steps: 0xe97c,
    'watch-sync': 0xe97d,
    'watch-heart-rate': 0xe97e,
    recurring: 0xe97f,
    skip: 0xe980,
    target: 0xe981,
    'fork-knife': 0xe982,
    wrench: 0xe9c7,
    'force-plate': 0xe9f9,
  });
});

test.each([
  { props: { name: 'link' }, character: '\ue977', color: dark.colors.text },
  { props: { name: 'link', style: { color: 'teal' } }, character: '\ue977', color: 'teal' },
  { props: { name: 'link', style: { color: 'teal' }, color: 'red' }, character: '\ue977', color: 'red' },
  { props: { name: 'not-in-the-font' }, character: String.fromCodePoint(codes.unknown), color: dark.colors.text },
  { props: { name: 'constructor' }, character: String.fromCodePoint(codes.unknown), color: dark.colors.text },
])('draws $props', ({ props, character, color }) => {
  render(
    <ThemeProvider theme={dark}>
      <GlyphIcon {...props} />
    </ThemeProvider>,
  );

  expect(screen.getByText(character, { includeHiddenElements: true })).toHaveStyle({
    color,
    fontFamily: 'pelidor-icons',
  });
});

test('is silent for screen readers', () => {
  render(<GlyphIcon name="link" />);
  expect(screen.queryByText('\ue977')).toBeNull();
});
