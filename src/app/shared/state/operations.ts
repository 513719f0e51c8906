import { authedClient } from '@/platform/http';
import type { MediaItem, UserSummary } from '@/shared/types';
import { serverOperation } from '@/store/serverOperation';

import { sharedActions } from './actions';

export const getAthletes = (accountCode: number) =>
  serverOperation({
    actions: sharedActions.fetchAthletes,
    request: async () => (await authedClient.get<UserSummary[]>(`/accounts/${accountCode}/users?userType=0`)).data,
  });

export const updateMediaItemTitle = (id: MediaItem['id'], title: string) =>
  serverOperation({
    actions: sharedActions.addCaptionToMediaItem,
    request: async () => (await authedClient.put(`/media/${id}`, { title })).data,
  });
