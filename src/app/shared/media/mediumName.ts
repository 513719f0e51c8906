import type { ShownMedium } from '@/shared/types';

import { isGif } from './isGif';

/** A name for screen readers: the title or, as untitled uploads have their type for one, the kind of medium. */
export function mediumName(medium: ShownMedium) {
  const { title, type } = medium;
  if (title && title !== type) return title;
  if (isGif(medium)) return 'GIF';
  return type === 'VIDEO' || type === 'EMBED_LINK' ? 'Video' : 'Photo';
}
