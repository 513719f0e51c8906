import type { MediaItem } from '@/shared/types';

import type { Copies } from './conversationsActions';

/** What is written, and not sent, in a conversation. */
export type Draft = Copies & { text: string; media: MediaItem[] };
export const nothingWritten: Draft = { text: '', media: [], isSMSChecked: false, isEmailChecked: false };
export const draftOf = (conversationId: number) => `/conversations/${conversationId}`;
