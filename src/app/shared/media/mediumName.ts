import type { ShownMedium } from '@/shared/types';

import { isGif } from './isGif';

/** For screen readers: its title or, as untitled uploads have their type for one, what it is. */
export function mediumName(medium: ShownMedium) {
  const { title, type } = medium;
  if (title && title !== type) return title;
  if (isGif(medium)) return 'GIF';
  return type === 'VIDEO' || type === 'EMBED_LINK' ? 'Video' : 'Photo';
}
