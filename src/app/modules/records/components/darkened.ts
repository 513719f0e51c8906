import type { Colour } from '@/shared/types';

/** The same hue with less light: `darkened('#0dcc8a', 0.15)` takes 15 % of it away. */
export function darkened(colour: Colour, share: number): Colour {
  const parts = (colour.match(/[\da-f]{2}/gi) ?? []).map((part) => Number.parseInt(part, 16) / 255);
  const light = (Math.max(...parts) + Math.min(...parts)) / 2;
  const less = light * (1 - share);
  // The greatest chroma at a lightness: the distance between the strongest and the weakest channel.
  const room = (at: number) => 1 - Math.abs(2 * at - 1);
  const spread = room(light) ? room(less) / room(light) : 0;
  const hex = (part: number) =>
    Math.round(255 * (less + (part - light) * spread))
      .toString(16)
      .padStart(2, '0');
  return `#${parts.map(hex).join('')}`;
}
