import type { MediaItem } from '@/shared/types';

import type { Copies } from './conversationsActions';

/** What is written, and not sent, in a conversation. It waits there: see `keepUnsent`. */
export type Draft = Partial<Copies> & { text: string; medium?: MediaItem };
export const draftKey = (conversationId: number) => `message in conversation ${conversationId}`;
