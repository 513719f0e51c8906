import type { MediaItem } from '@/shared/types';

import type { Copies } from './conversationsActions';

/** The values in the box of a conversation. */
export type MessageValues = Copies & { text: string; media: MediaItem[] };
export const nothingWritten: MessageValues = { text: '', media: [], isSMSChecked: false, isEmailChecked: false };
export const draftKeyOf = (conversationId: number) => `/conversations/${conversationId}`;

/** A GIF of the search. The service gets to know it only with its message. */
export const newGif = (mediaUrl: string): MediaItem => ({
  id: 0,
  type: 'EXTERNAL_URL',
  mediaUrl,
  mediaKey: mediaUrl,
  thumbnailUrl: null,
  thumbnailKey: null,
  title: '',
});
export const isNewGif = ({ id }: MediaItem) => id === 0;
