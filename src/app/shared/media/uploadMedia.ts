import { authedClient } from '@/platform/http';
import { sharedActions } from '@/shared/state/actions';
import type { MediaItem } from '@/shared/types';
import type { OperationActions } from '@/store/operationActions';
import type { RootState } from '@/store/rootReducer';
import { serverOperation } from '@/store/serverOperation';

import { mediaForm } from './mediaForm';
import type { PickedMedia } from './pickMedia';

/** Sends a picked file. Its answer counts while `isWanted` holds. */
export const uploadOperation = (
  actions: OperationActions<MediaItem>,
  picked: PickedMedia,
  isWanted?: (state: RootState) => boolean,
  title: string = picked.type.toUpperCase(),
) =>
  serverOperation({
    actions,
    // A long video on a slow line may take its time.
    request: async () =>
      (
        await authedClient.post<MediaItem>(`/media/upload/${picked.type}`, await mediaForm(picked, title), {
          headers: { 'Content-Type': 'multipart/form-data' },
          timeout: 0,
        })
      ).data,
    isWanted,
  });

export const uploadMedia = (picked: PickedMedia) => uploadOperation(sharedActions.uploadMediaItem, picked);
