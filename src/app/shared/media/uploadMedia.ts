import { authedClient } from '@/platform/http';
import { showAlert } from '@/shared/feedback/alerts';
import { sharedActions } from '@/shared/state/actions';
import type { MediaItem } from '@/shared/types';
import { type OperationActions, operationActions } from '@/store/operationActions';
import type { RootState } from '@/store/rootReducer';
import { failureText } from '@/store/serverFailure';
import { type AppThunk, serverOperation } from '@/store/serverOperation';

import { mediaForm } from './mediaForm';
import type { PickedMedia } from './pickMedia';

const uploadForForm = operationActions<MediaItem>('UPLOAD_MEDIA_FOR_FORM');
const registerAddress = operationActions<MediaItem>('REGISTER_MEDIA_ADDRESS');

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

/** For a form: what the service makes of the file. Nothing, and the user knows, if it does not arrive. */
export const uploadFile =
  (picked: PickedMedia): AppThunk<Promise<MediaItem | undefined>> =>
  async (dispatch) => {
    const outcome = await dispatch(uploadOperation(uploadForForm, picked, undefined, picked.title));
    if (outcome.status === 'done') return outcome.result;
    if (outcome.status === 'failed') {
      const reason = failureText(
        outcome.failure,
        'Something went wrong when trying to upload media, please try again.',
      );
      void showAlert('Error', reason);
    }
    return undefined;
  };

/** A GIF of the outside search becomes a medium of the service. */
export const registerGif = (mediaUrl: string) =>
  serverOperation({
    actions: registerAddress,
    request: async () => (await authedClient.post<MediaItem>('/media/url', { mediaUrl })).data,
  });
