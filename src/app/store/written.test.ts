import type { CurrentUser } from '@/shared/types';
import { sendWritten } from '@/shared/written/sendWritten';

import { startApp } from '../../../tests/unit/app';
import type { Outcome } from './serverOperation';
import { foundGone, updateProfileFulfilled } from './sharedActions';
import { CHANGE, hasWritten, inForm, pieceWritten, writtenKey } from './written';

test('changes of a thing go out one after the other; of a refused one comes back what no later one has', async () => {
  const { store } = await startApp('ann.lee@example.test');
  const writer = store.getState().auth.data.currentUser;
  const key = writtenKey(writer, 'entry');
  const steps: string[] = [];
  const change = (name: string, values: { title?: string; body?: string }) => {
    let answer = (_: Outcome<unknown>) => {};
    const answered = new Promise<Outcome<unknown>>((resolve) => {
      answer = resolve;
    });
    const request = () => {
      steps.push(name);
      return answered;
    };
    const tell = (text: string) => void steps.push(text);
    return {
      answer,
      sent: store.dispatch(sendWritten({ writer, thing: 'entry', piece: { id: CHANGE, values }, request, tell })),
    };
  };
  const first = change('first', { title: 'A', body: 'A' });
  const second = change('second', { title: 'B' });
  expect(store.getState().written[key]).toHaveLength(2);
  first.answer({ status: 'failed', text: 'No', failure: { message: '' } });
  await first.sent;
  second.answer({ status: 'done', result: undefined });
  await second.sent;
  expect(steps).toEqual(['first', 'No', 'second']);
  expect(store.getState().written[key]).toEqual([{ id: CHANGE, values: { body: 'A' } }]);
});

test('what the end of the app has stopped lies under what was entered after it', async () => {
  const app = await startApp('ann.lee@example.test');
  const { store } = app;
  const key = writtenKey(store.getState().auth.data.currentUser, 'entry');
  const enter = (values: object, sending?: string) =>
    store.dispatch(pieceWritten({ key, piece: { id: CHANGE, values, sending } }));
  enter({ title: 'A', body: 'A' }, 'first');
  enter({ title: 'B' });
  const next = await app.restart();
  expect(inForm(next.store.getState().written[key])?.values).toEqual({ title: 'B', body: 'A' });
});

test('what waits for its photo does not go to another organisation, and only its writer hears of it', async () => {
  const { store } = await startApp('ann.lee@example.test');
  const user = store.getState().auth.data.currentUser as CurrentUser;
  const request = jest.fn();
  const sendAndTurn = async (now: Partial<CurrentUser>) => {
    const tell = jest.fn();
    const arriving = Promise.resolve([]);
    const sent = store.dispatch(
      sendWritten({ writer: user, thing: 'entry', piece: { id: '1', values: { text: 'A' } }, request, arriving, tell }),
    );
    store.dispatch(updateProfileFulfilled({ ...user, ...now }));
    await sent;
    store.dispatch(updateProfileFulfilled(user));
    return tell.mock.calls.length;
  };
  expect([await sendAndTurn({ accountCode: 700 }), await sendAndTurn({ id: 13 })]).toEqual([1, 0]);
  expect(request).not.toHaveBeenCalled();
  expect(store.getState().written[writtenKey(user, 'entry')]).toMatchObject([{ values: { text: 'A' } }]);
});

test('what was written for a thing that is gone stays where it still shows, and ends with the app', async () => {
  const app = await startApp('ann.lee@example.test');
  const { store } = app;
  const write = (thing: string) => {
    const key = writtenKey(store.getState().auth.data.currentUser, thing);
    store.dispatch(pieceWritten({ key, piece: { id: CHANGE, values: { text: thing } } }));
    return () => store.getState().written[key];
  };
  const refused = { status: 'failed', text: 'Not found', failure: { message: '' } } as const;
  const comment = write('/feed/posts/3/comments');
  await store.dispatch(
    sendWritten({
      writer: store.getState().auth.data.currentUser,
      thing: '/feed/posts/3',
      piece: { id: CHANGE, values: { text: 'B' } },
      request: async () => {
        store.dispatch(foundGone({ path: '/accounts/500/feed/posts/3?full=1', isChange: true }));
        return refused;
      },
    }),
  );
  expect(comment()).toHaveLength(1);
  expect(Object.keys(store.getState().written)).toHaveLength(2);
  expect(hasWritten(store.getState())).toBe(false);
  write('/feed/posts/33');
  expect(hasWritten(store.getState())).toBe(true);
  const { written } = (await app.restart()).store.getState();
  expect(Object.keys(written)).toEqual(['12 500 /feed/posts/33']);
});
