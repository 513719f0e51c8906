import { alerts } from '@/shared/feedback/alerts';

import { startApp } from '../../../../tests/unit/app';
import type { PickedMedia } from './pickMedia';
import { uploadMedia } from './uploadMedia';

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
  const title = type.toUpperCase();
  expect(await store.dispatch(uploadMedia(picked(type)))).toMatchObject({ type: title, title });
  const [request] = service.requests();
  expect(request).toMatchObject({ method: 'POST', path: `/media/upload/${type}` });
  expect(JSON.parse(request?.body ?? '')).toEqual([
    { name: type, fileName: 'squat', type: picked(type).extendedType, size: 7 },
    { name: 'title', value: title },
  ]);
});

test('a refused upload says why', async () => {
  const { store, service } = await startApp('ann.lee@example.test');
  service.addRule({ path: '/media/upload/video', status: 400, message: 'Too long' });
  expect(await store.dispatch(uploadMedia(picked('video')))).toBeUndefined();
  expect(alerts.items()).toMatchObject([{ message: 'Too long' }]);
  alerts.items()[0]?.answer(true);
});
