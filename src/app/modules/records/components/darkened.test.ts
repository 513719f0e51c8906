import { darkened } from './darkened';

test.each([
  ['#0DCC8A', '#0bad75'],
  ['#ffffff', '#d9d9d9'],
  ['#000000', '#000000'],
  ['#FFCB47', '#ffbd16'],
])('%s becomes %s with 15 %% less light', (colour, darker) => expect(darkened(colour, 0.15)).toBe(darker));
