import { authedClient } from '@/platform/http';
import type { MediaItem } from '@/shared/types';
import { loadFrom } from '@/store/loadFrom';
import { serverOperation } from '@/store/serverOperation';

import { sharedActions } from './actions';

export const getAthletes = (path: string) => loadFrom(sharedActions.fetchAthletes, path);

export const updateMediaItemTitle = (id: MediaItem['id'], title: string) =>
  serverOperation({
    actions: sharedActions.addCaptionToMediaItem,
    request: async () => (await authedClient.put(`/media/${id}`, { title })).data,
  });
