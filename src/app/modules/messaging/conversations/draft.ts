import type { MediaItem } from '@/shared/types';

import type { Copies } from './conversationsActions';

/** The values in the box of a conversation. */
export type MessageValues = Copies & { text: string; media: MediaItem[] };
export const nothingWritten: MessageValues = { text: '', media: [], isSMSChecked: false, isEmailChecked: false };
export const draftKeyOf = (conversationId: number) => `/conversations/${conversationId}`;
