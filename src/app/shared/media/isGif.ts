import type { ShownMedium } from '@/shared/types';

/** GIFs are shown whole, and move in lists. Uploads are known by their name, those of the search by its host. */
export const isGif = ({ type, mediaKey, mediaUrl }: ShownMedium) =>
  type !== 'VIDEO' && [mediaKey, mediaUrl].some((name) => /gif$|\.giphy\.com/.test(name));
