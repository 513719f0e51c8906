import { sendDraft } from '@/shared/drafts/sendDraft';
import type { CurrentUser } from '@/shared/types';

import { startApp } from '../../../tests/unit/app';
import { CHANGE, draftWritten, hasDrafts, inForm, writersKey } from './drafts';
import type { Outcome } from './serverOperation';
import { foundGone, updateProfileFulfilled } from './sharedActions';

test('changes of a thing go out one after the other; of a refused one comes back what no later one has', async () => {
  const { store } = await startApp('ann.lee@example.test');
  const writer = store.getState().auth.data.currentUser;
  const key = writersKey(writer, 'entry');
  const steps: string[] = [];
  const change = (name: string, values: { title?: string; body?: string }) => {
    let answer = (_: Outcome<unknown>) => {};
    const answered = new Promise<Outcome<unknown>>((resolve) => {
      answer = resolve;
    });
    const sender = {
      change: () => () => {
        steps.push(name);
        return answered;
      },
    };
    const tell = (text: string) => void steps.push(text);
    const draft = { id: CHANGE, values };
    return { answer, sent: store.dispatch(sendDraft({ writer, draftKey: 'entry', draft, sender, tell })) };
  };
  const first = change('first', { title: 'A', body: 'A' });
  const second = change('second', { title: 'B' });
  expect(store.getState().drafts[key]).toHaveLength(2);
  first.answer({ status: 'failed', text: 'No', failure: { message: '' } });
  await first.sent;
  second.answer({ status: 'done', result: undefined });
  await second.sent;
  expect(steps).toEqual(['first', 'No', 'second']);
  expect(store.getState().drafts[key]).toEqual([{ id: CHANGE, values: { body: 'A' }, isBack: true }]);
});

test('what the end of the app has stopped lies under what was entered after it', async () => {
  const app = await startApp('ann.lee@example.test');
  const { store } = app;
  const key = writersKey(store.getState().auth.data.currentUser, 'entry');
  const enter = (values: object, sending?: string) =>
    store.dispatch(draftWritten({ key, draft: { id: CHANGE, values, sending } }));
  enter({ title: 'A', body: 'A' }, 'first');
  enter({ title: 'B' });
  const next = await app.restart();
  expect(inForm(next.store.getState().drafts[key])?.values).toEqual({ title: 'B', body: 'A' });
});

test('the end of the app leaves no empty comment of a GIF that was on its way, of which "Log Out" would warn for good', async () => {
  const app = await startApp('ann.lee@example.test');
  const key = writersKey(app.store.getState().auth.data.currentUser, 'comment');
  const stop = async (id: string, values: object) => {
    app.store.dispatch(draftWritten({ key, draft: { id, values, sending: 'first' } }));
    return hasDrafts((await app.restart()).store.getState());
  };
  expect(await stop('1', { text: '', mentions: [], caret: 0, media: [] })).toBe(false);
  // A text that was deleted is a change.
  expect(await stop(CHANGE, { text: '' })).toBe(true);
});

test('what waits for its photo does not go to another organisation, and only its writer hears of it', async () => {
  const { store } = await startApp('ann.lee@example.test');
  const user = store.getState().auth.data.currentUser as CurrentUser;
  const change = jest.fn();
  const sendAndTurn = async (now: Partial<CurrentUser>) => {
    const tell = jest.fn();
    const uploads = Promise.resolve([]);
    const draft = { id: '1', values: { text: 'A' } };
    const sent = store.dispatch(
      sendDraft({ writer: user, draftKey: 'entry', draft, sender: { change }, uploads, tell }),
    );
    store.dispatch(updateProfileFulfilled({ ...user, ...now }));
    await sent;
    store.dispatch(updateProfileFulfilled(user));
    return tell.mock.calls.length;
  };
  expect([await sendAndTurn({ accountCode: 700 }), await sendAndTurn({ id: 13 })]).toEqual([1, 0]);
  expect(change).not.toHaveBeenCalled();
  expect(store.getState().drafts[writersKey(user, 'entry')]).toMatchObject([{ values: { text: 'A' } }]);
});

test('what was written for a thing that is gone stays where it still shows, and ends with the app', async () => {
  const app = await startApp('ann.lee@example.test');
  const { store } = app;
  const write = (draftKey: string) => {
    const key = writersKey(store.getState().auth.data.currentUser, draftKey);
    store.dispatch(draftWritten({ key, draft: { id: CHANGE, values: { text: draftKey } } }));
    return () => store.getState().drafts[key];
  };
  const refused = { status: 'failed', text: 'Not found', failure: { message: '' } } as const;
  const comment = write('/feed/posts/3/comments');
  await store.dispatch(
    sendDraft({
      writer: store.getState().auth.data.currentUser,
      draftKey: '/feed/posts/3',
      draft: { id: CHANGE, values: { text: 'B' } },
      sender: {
        change: () => async () => {
          store.dispatch(foundGone({ path: '/accounts/500/feed/posts/3?full=1', isChange: true }));
          return refused;
        },
      },
    }),
  );
  expect(comment()).toHaveLength(1);
  expect(Object.keys(store.getState().drafts)).toHaveLength(2);
  expect(hasDrafts(store.getState())).toBe(false);
  write('/feed/posts/33');
  expect(hasDrafts(store.getState())).toBe(true);
  const { drafts } = (await app.restart()).store.getState();
  expect(Object.keys(drafts)).toEqual(['12 500 /feed/posts/33']);
});
