import { inkOn, isSeenOn } from './inkOn';

test.each([
  ['yellow', '#FFCB47', '#444444'],
  ['light green', '#B4FF00', '#444444'],
  ['the green of what is done', '#0dcc8a', '#444444'],
  ['grey', '#808080', 'white'],
  ['violet', '#9B51E0', 'white'],
  ['navy', '#1c212f', 'white'],
])('can be read on %s', (_, colour, ink) => expect(inkOn(colour)).toBe(ink));

test('follows the organisation where it has said what its colour is', () => {
  expect(inkOn('#E8501F', true)).toBe('white');
  expect(inkOn('#E8501F', false)).toBe('#444444');
});

test('knows what can be seen on a page', () => {
  expect(['#FFE600', '#E8501F', '#14304F'].map((colour) => isSeenOn(false, colour))).toEqual([false, true, true]);
  expect(['#FFE600', '#E8501F', '#14304F'].map((colour) => isSeenOn(true, colour))).toEqual([true, true, false]);
});
