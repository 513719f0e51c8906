import { sharedActions } from '@/shared/state/actions';

import { startApp } from '../../../../tests/unit/app';
import type { PickedMedia } from './pickMedia';
import { uploadMedia, uploadOperation } from './uploadMedia';

// Node has a browser's form, and no phone's files.
jest.mock('./mediaForm', () => jest.requireActual('./mediaForm.web'));

const picked = (type: PickedMedia['type']): PickedMedia => ({
  type,
  extendedType: type === 'video' ? 'video/mp4' : 'image/png',
  filePath: 'data:text/plain,content',
  name: 'squat',
  title: '',
});

test.each(['image', 'video'] as const)('sends a picked %s, named after its kind', async (type) => {
  const { store, service } = await startApp('ann.lee@example.test');
  const upload = store.dispatch(uploadMedia(picked(type)));
  expect(store.getState().shared.ui.isMediaItemUploading).toBe(true);
  await upload;
  const title = type.toUpperCase();
  expect(store.getState().shared).toMatchObject({
    data: { uploadedMedia: { type: title, title } },
    ui: { isMediaItemUploading: false },
  });
  const [request] = service.requests();
  expect(request).toMatchObject({ method: 'POST', path: `/media/upload/${type}` });
  expect(JSON.parse(request?.body ?? '')).toEqual([
    { name: type, fileName: 'squat', type: picked(type).extendedType, size: 7 },
    { name: 'title', value: title },
  ]);
});

test('an upload that its form no longer wants leaves nothing behind but the flag down', async () => {
  const { store } = await startApp('ann.lee@example.test');
  await store.dispatch(uploadOperation(sharedActions.uploadMediaItem, picked('image'), () => false, ''));
  expect(store.getState().shared).toMatchObject({
    data: { uploadedMedia: null },
    ui: { isMediaItemUploading: false },
  });
});
