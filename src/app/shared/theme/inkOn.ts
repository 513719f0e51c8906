import type { Colour } from '@/shared/types';

const DARK = '#444444';
/** The brightness at which white and `DARK` stand out equally. */
const MIDDLE = 0.287;

/**
 * White or dark text, whichever can be read on a colour such as "#9B51E0". An organisation says it of its own colours.
 */
export const inkOn = (colour: Colour | null | undefined, isDark?: boolean) =>
  (isDark ?? brightness(colour) < MIDDLE) ? 'white' : DARK;

/** Whether a glyph of this colour can be seen on a page. */
export const isSeenOn = (isDarkPage: boolean, colour: Colour) =>
  isDarkPage ? brightness(colour) > 0.05 : brightness(colour) < 0.6;

/** Brightness from 0 to 1, as the eye sees it. */
function brightness(colour: Colour | null | undefined) {
  const parts = (colour?.match(/[\da-f]{2}/gi) ?? []).map((part) => Number.parseInt(part, 16) / 255);
  const [red = 0, green = 0, blue = 0] = parts.map((part) =>
    part > 0.04 ? ((part + 0.055) / 1.055) ** 2.4 : part / 12.92,
  );
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}
