import type { Colour } from '@/shared/types';

/** White or dark, whichever can be read on a colour such as "#9B51E0". */
export function textOn(colour: Colour | null | undefined) {
  const [red = 0, green = 0, blue = 0] = (colour?.match(/[\da-f]{2}/gi) ?? []).map((part) => Number.parseInt(part, 16));
  return 0.299 * red + 0.587 * green + 0.114 * blue > 160 ? '#444444' : 'white';
}
