/*
 * Builds the fixed media records that the demo data shows. Each call makes new objects, so demo
 * records meant to share a medium must take it from the same returned set. Links, keys and types
 * are filled in by two small builders, one resting on the other.
 */
import type { MediaItem } from '@/shared/types';

const picture = (id: number, file: string, title = ''): MediaItem => ({
  id,
  type: 'IMAGE',
  mediaUrl: `/files/media/${file}`,
  mediaKey: `media/${file}`,
  thumbnailUrl: null,
  thumbnailKey: null,
  title,
});

/**
 * The overrides must follow the spread, or the image type and path would win: 'strong.gif' gets
 * the key 'gifs/strong.gif' and an empty title.
 */
const gif = (id: number, file: string): MediaItem => ({
  ...picture(id, file),
  type: 'EXTERNAL_URL',
  mediaUrl: `/files/gifs/${file}`,
  mediaKey: `gifs/${file}`,
});

/** Each record that shows one holds the medium itself: a new title shows in all of them. */
export const demoMedia = () => ({
  squat: picture(911, 'squat.jpg', 'Depth on the last rep'),
  squatVideo: {
    ...picture(912, 'squat.mp4', 'Set 4'),
    type: 'VIDEO',
    thumbnailUrl: '/files/media/squat.jpg',
    thumbnailKey: 'media/squat.jpg',
  } satisfies MediaItem,
  lake: picture(913, 'lake.jpg', 'Five miles around it'),
  breakfast: picture(914, 'breakfast.jpg'),
  barbell: picture(915, 'barbell.jpg'),
  track: picture(916, 'track.jpg', 'Lane 4'),
  cheer: gif(917, 'strong.gif'),
  wellDone: gif(918, 'well-done.gif'),
});

export type DemoMedia = ReturnType<typeof demoMedia>;
