import { alerts } from '@/shared/feedback/alerts';
import { telling } from '@/shared/feedback/telling';

import { startApp, until } from '../../../../tests/unit/app';
import type { PickedMedia } from './pickMedia';
import { uploadFile } from './uploadMedia';

// Node has a browser's form, and no phone's files.
jest.mock('./mediaForm', () => jest.requireActual('./mediaForm.web'));

// As on an iPhone: a file gives the part its name, a refusal is an answer like any other, names of headers stay as the
// service spells them, and who gets no answer waits until he is stopped.
type Options = {
  fieldName: string;
  mimeType: string;
  parameters: object;
  headers: Record<string, string>;
  signal: AbortSignal;
};
jest.mock('expo-file-system', () => ({
  UploadType: { MULTIPART: 1 },
  File: jest.fn((uri: string) => ({
    async upload(url: string, { fieldName, mimeType, parameters, headers, signal }: Options) {
      const form = new FormData();
      for (const [name, value] of Object.entries(parameters)) form.append(name, value);
      form.append(fieldName, new File([await (await fetch(uri)).blob()], uri.replace(/.*\//, ''), { type: mimeType }));
      const { 'Content-Type': _, ...others } = headers;
      const stopped = () =>
        new Promise<never>((_, stop) => signal.addEventListener('abort', () => stop(new Error('Stopped'))));
      const sent = fetch(url, { method: 'POST', headers: others, body: form }).catch(stopped);
      const answer = await Promise.race([sent, stopped()]);
      const Message = answer.headers.get('message');
      return { status: answer.status, body: await answer.text(), headers: { ...(Message && { Message }) } };
    },
  })),
}));

const picked = (type: PickedMedia['type']): PickedMedia => ({
  type,
  extendedType: type === 'video' ? 'video/mp4' : 'image/png',
  filePath: 'data:text/plain,content/squat',
  name: 'squat',
});

describe.each(['image', 'video'] as const)('a picked %s', (type) => {
  test('is sent, named after its kind, again if the token has ended meanwhile', async () => {
    const { store, service } = await startApp('ann.lee@example.test');
    service.tokens({ action: 'expire' });
    const title = type.toUpperCase();
    expect(await store.dispatch(uploadFile(picked(type)))).toMatchObject({ result: { type: title, title } });
    const uploads = service.requests().filter(({ path }) => path === `/media/upload/${type}`);
    expect(uploads.map(({ method, status }) => [method, status])).toEqual([
      ['POST', 401],
      ['POST', 200],
    ]);
    const parts = JSON.parse(uploads[1]?.body ?? '');
    expect(parts).toHaveLength(2);
    expect(parts).toContainEqual({ name: type, fileName: 'squat', type: picked(type).extendedType, size: 13 });
    expect(parts).toContainEqual({ name: 'title', value: title });
  });

  test.each([
    [{ status: 400, message: 'Too long' }, 'Too long'],
    [{ status: 500 }, 'Something went wrong when trying to upload media, please try again.'],
    [{ drop: true as const }, 'There was no answer. Please check your connection and try again.'],
    // A network that is dead, and doesn't say so.
    [{ delayMs: 3_600_000 }, 'There was no answer. Please check your connection and try again.'],
  ])('that meets %j says why', async (trouble, message) => {
    const { store, service } = await startApp('ann.lee@example.test');
    service.addRule({ path: '/media/upload/*', ...trouble });
    const sent = store.dispatch(telling(uploadFile(picked(type))));
    expect(await until(sent, { timeout: 300_000 })).toMatchObject({ status: 'failed' });
    expect(alerts.items()).toMatchObject([{ message }]);
    alerts.items()[0]?.answer(true);
  });
});
