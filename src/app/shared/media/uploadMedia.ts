import { endIfStalled } from '@/platform/endIfStalled';
import { fileUpload } from '@/platform/fileUpload';
import { hasFile } from '@/platform/hasFile';
import { authedClient, readAnswer } from '@/platform/http';
import { telling } from '@/shared/feedback/telling';
import { MediaItem } from '@/shared/types';
import { showFromFile } from '@/shared/ui/Picture';
import { operationActions } from '@/store/operationActions';
import { orAgain } from '@/store/orArrived';
import { Refusal, UNKNOWN_ERROR } from '@/store/serverFailure';
import { type AppThunk, serverOperation } from '@/store/serverOperation';

import { mediaForm } from './mediaForm';
import type { PickedMedia } from './pickMedia';

const uploadActions = operationActions<MediaItem, string>('UPLOAD_MEDIA_ITEM');
const registerActions = operationActions<MediaItem>('REGISTER_MEDIA_ADDRESS');
const captionActions = operationActions('ADD_CAPTION_TO_MEDIA_ITEM');

/** What was picked some time ago may no longer be on the phone. */
export async function expectFile({ type, filePath }: PickedMedia) {
  if (await hasFile(filePath)) return;
  throw new Refusal(`This phone no longer has the ${type} that you had picked. Please pick it again.`);
}

/** Uploads a picked file. `isAgain`: it was picked some time ago. */
export const uploadFile = (picked: PickedMedia, isAgain = false) =>
  serverOperation({
    actions: uploadActions,
    acrossAccounts: true,
    fallback: 'Something went wrong when trying to upload media, please try again.',
    request: async ({ stopIfOver }) => {
      const { type, extendedType: mimeType, filePath: uri } = picked;
      if (isAgain) await expectFile(picked);
      const title = type.toUpperCase();
      const adapter =
        type === 'video' ? fileUpload({ uri, fieldName: type, mimeType, parameters: { title } }) : undefined;
      const form = adapter ? undefined : await mediaForm(picked, title);
      stopIfOver();
      const headers = { 'Content-Type': 'multipart/form-data' };
      const { stop, ...end } = endIfStalled();
      // A long video may take long on a slow line.
      const options = { adapter, headers, timeout: 0, ...end };
      const answer = await authedClient.post(`/media/upload/${type}`, form, options).finally(stop);
      const medium = readAnswer(MediaItem, answer);
      if (type === 'image') showFromFile(uri, [medium.mediaUrl, medium.thumbnailUrl]);
      return medium;
    },
  });

/** Makes a GIF of the outside search a medium of the service. */
export const registerAddress = async (mediaUrl: string) =>
  readAnswer(MediaItem, await authedClient.post('/media/url', { mediaUrl }));

/** The same for a form: gives what `sendDraft` takes as `uploads`. */
export const registerGif =
  (mediaUrl: string): AppThunk<Promise<MediaItem[] | undefined>> =>
  async (dispatch) => {
    const registering = serverOperation({ actions: registerActions, request: () => registerAddress(mediaUrl) });
    const outcome = await dispatch(telling(registering));
    return outcome.status === 'done' ? [outcome.result] : undefined;
  };

export const updateMediaItemTitle = (id: MediaItem['id'], title: string) =>
  serverOperation({
    actions: captionActions,
    fallback: UNKNOWN_ERROR,
    request: async () => void (await orAgain(() => authedClient.put(`/media/${id}`, { title }))),
  });
