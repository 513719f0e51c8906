import { StackActions } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { createReducer } from '@reduxjs/toolkit';
import { act, fireEvent } from '@testing-library/react-native';
import { useState } from 'react';

import { authedClient } from '@/platform/http';
import { useLoaded } from '@/shared/loading/useLoaded';
import { navigationRef } from '@/shared/navigation/navigationRef';
import { Button } from '@/shared/ui/Button';

import { renderInApp, setAppState, startApp } from '../../../tests/unit/app';
import { hasFailed, isLoading, type LoadedPages, loadedFields, removeRows, shown } from './loaded';
import { operationActions } from './operationActions';
import { appReducer, type RootState } from './rootReducer';
import { Refusal } from './serverFailure';
import { type Operation, serverOperation } from './serverOperation';
import { connectionChange, readOn, submitLogoutFulfilled } from './sharedActions';

type Row = { id: number; text?: string };
type State = RootState & { tested: { rows: LoadedPages<Row> } };

const PAGE = 3;
const fetchRows = operationActions<Row[]>('FETCH_ROWS');
const fetchMoreRows = operationActions<Row[]>('FETCH_MORE_ROWS');
const removed = { type: 'REMOVED' };
const tested = createReducer({ rows: {} as LoadedPages<Row> }, (builder) => {
  builder.addCase(removed.type, (state) => removeRows(state.rows, ({ id }) => id === 1, PAGE));
  loadedFields(builder, { rows: { load: [fetchRows, fetchMoreRows], pageSize: PAGE } });
});

/** A store with one more field, and loads for it that are answered by hand. */
async function start() {
  const { service, store } = await startApp('ann.lee@example.test');
  store.replaceReducer((state, action) => {
    const { tested: before, ...others } = state as State;
    return { ...appReducer(others, action), tested: tested(before, action) } as State;
  });
  const held = () => (store.getState() as State).tested.rows;
  const load = (question: string, page?: number) => {
    let settle = (_: Row[] | Promise<never>) => {};
    const answer = new Promise<Row[]>((resolve) => {
      settle = resolve;
    });
    const actions = page ? fetchMoreRows : fetchRows;
    const outcome = store.dispatch(serverOperation({ actions, question, page, request: () => answer }));
    const end = async (result?: Row[] | Promise<never>) => {
      if (result) settle(result);
      return (await outcome).status;
    };
    return {
      outcome,
      status: () => end(),
      answer: (...ids: number[]) => end(ids.map((id) => ({ id }))),
      fail: (reason: Promise<never> = Promise.reject(new Refusal('No'))) => end(reason),
    };
  };
  const ids = (question: string) => shown(held(), question)?.map(({ id }) => id);
  const flags = (question: string) => ({
    isLoading: isLoading(held(), question),
    hasFailed: hasFailed(held(), question),
  });
  return { service, store, held, load, ids, flags };
}

const QUIET = { isLoading: false, hasFailed: false };

test('what shows answers the question asked last, whichever answer comes last', async () => {
  const { load, ids, flags } = await start();
  await load('Ann').answer(1);
  const bob = load('Bob');
  expect([ids('Ann'), ids('Bob'), flags('Bob')]).toEqual([[1], undefined, { isLoading: true, hasFailed: false }]);
  const cem = load('Cem');
  expect(await cem.answer()).toBe('done');
  expect(await bob.answer(2)).toBe('dropped');
  expect([ids('Ann'), ids('Bob'), ids('Cem'), flags('Cem')]).toEqual([undefined, undefined, [], QUIET]);
});

test('a further page joins its own first page, with each row once, until one is not full', async () => {
  const { load, ids, held } = await start();
  await load('Ann').answer(9, 8, 7);
  const second = load('Ann', held().next);
  expect(await load('Ann', held().next).status()).toBe('skipped');
  expect(held().isLoadingMore).toBe(true);
  // A new row has come on top meanwhile.
  await second.answer(7, 6, 5);
  expect([ids('Ann'), held().next, held().isLoadingMore]).toEqual([[9, 8, 7, 6, 5], 3, false]);

  const late = load('Ann', 3);
  const again = load('Ann');
  expect(await load('Ann', 3).status()).toBe('skipped');
  await again.answer(10, 9, 8);
  expect(await late.answer(4, 3, 2)).toBe('dropped');
  expect([ids('Ann'), held().next]).toEqual([[10, 9, 8], 2]);

  // With a row that had moved up into the page before.
  await load('Ann', 2).answer(7, 6, 5, 4);
  await load('Ann', 3).answer(3, 2);
  expect([ids('Ann'), held().next]).toEqual([[10, 9, 8, 7, 6, 5, 4, 3, 2], undefined]);
  await load('Bob', 2).answer(1);
  expect(ids('Ann')).toHaveLength(9);

  // Rows that were sent without ids.
  await load('Cem').answer(0, 0, 0);
  await load('Cem', 2).answer(0, 0);
  expect(ids('Cem')).toHaveLength(5);
});

test('who reads on while the first page comes anew keeps what he has reached, until he opens the list again', async () => {
  const { store, load, ids, held } = await start();
  await load('Ann').answer(9, 8, 7);
  await load('Ann', 2).answer(6, 5, 4);
  const again = load('Ann');
  store.dispatch(readOn('Ann'));
  // 8 has been deleted.
  await again.answer(10, 9, 7);
  expect([ids('Ann'), held().next]).toEqual([[10, 9, 7, 6, 5, 4], 3]);
  await load('Ann').answer(10, 9, 8);
  expect([ids('Ann'), held().next]).toEqual([[10, 9, 8], 2]);
  // Rows may be missing in between.
  const late = load('Ann');
  store.dispatch(readOn('Ann'));
  await late.answer(15, 14, 13);
  expect(ids('Ann')).toEqual([15, 14, 13]);
});

test('rows that a reload brings again are not drawn again', async () => {
  const { load, ids, held } = await start();
  await load('Ann').answer(3, 2, 1);
  const [, two, one] = held().data ?? [];
  await load('Ann').answer(4, 2, 1);
  expect(ids('Ann')).toEqual([4, 2, 1]);
  expect([held().data?.[1] === two, held().data?.[2] === one]).toEqual([true, true]);
  const { data } = held();
  await load('Ann').answer(4, 2, 1);
  expect(held().data).toBe(data);
});

test('no row is left out when one is removed before the next page, or while that is on its way', async () => {
  const { store, load, ids, held } = await start();
  await load('Ann').answer(3, 2, 1);
  store.dispatch(removed);
  expect(held().next).toBe(1);
  await load('Ann', 1).answer(3, 2, 0);
  expect([ids('Ann'), held().next]).toEqual([[3, 2, 0], 2]);

  await load('Bob').answer(9, 1, 8);
  const second = load('Bob', 2);
  store.dispatch(removed);
  // It was read after the removal: 7 has moved up to the first page.
  await second.answer(6, 5);
  expect([ids('Bob'), held().next]).toEqual([[9, 8, 6, 5], 1]);
  await load('Bob', 1).answer(9, 8, 7);
  await load('Bob', 2).answer(6, 5);
  expect([ids('Bob'), held().next]).toEqual([[9, 8, 7, 6, 5], undefined]);
});

test('a load that ends without a result is over, and has failed unless nobody asks any more', async () => {
  const { store, load, ids, flags } = await start();
  await load('Ann').fail();
  expect(flags('Ann')).toEqual({ isLoading: false, hasFailed: true });

  const withheld = load('Ann');
  expect(flags('Ann')).toEqual({ isLoading: true, hasFailed: false });
  store.dispatch(connectionChange(false));
  await withheld.answer(1);
  expect([ids('Ann'), flags('Ann')]).toEqual([undefined, { isLoading: false, hasFailed: true }]);

  store.dispatch(connectionChange(true));
  await load('Ann').answer(1);
  await load('Ann').fail();
  expect([ids('Ann'), flags('Ann')]).toEqual([[1], QUIET]);

  const signedOut = load('Bob');
  store.dispatch(submitLogoutFulfilled());
  expect(await signedOut.answer(1)).toBe('dropped');
  expect(ids('Bob')).toBeUndefined();
});

const Stack = createStackNavigator();

function Page({ ask }: { ask: (question: string) => Operation }) {
  const [question, setQuestion] = useState('Ann');
  const { data, hasFailed } = useLoaded((state) => (state as State).tested.rows, question, ask);
  const text = data ? `Rows: ${data.map(({ id }) => id)}` : hasFailed ? 'Not loaded' : 'Placeholder';
  return <Button label={text} onPress={() => setQuestion('Bob')} />;
}

test('a page in front asks once for each question, and again for what failed when the network returns', async () => {
  const { store, load } = await start();
  const asked: string[] = [];
  let last = load('Ann');
  const ask = (question: string) => {
    asked.push(question);
    last = load(question);
    return () => last.outcome;
  };
  const answer = (...ids: number[]) => act(async () => void (await last.answer(...ids)));
  const connect = (isConnected: boolean) => act(() => void store.dispatch(connectionChange(isConnected)));

  // What opened the page has asked already.
  const { getByText } = renderInApp(
    <Stack.Navigator>
      <Stack.Screen name="Page">{() => <Page ask={ask} />}</Stack.Screen>
      <Stack.Screen name="Over it">{() => null}</Stack.Screen>
    </Stack.Navigator>,
    store,
  );
  getByText('Placeholder');
  await answer(1);
  getByText('Rows: 1');
  connect(false);
  connect(true);
  expect(asked).toEqual([]);

  act(() => navigationRef.dispatch(StackActions.push('Over it')));
  fireEvent.press(getByText('Rows: 1', { includeHiddenElements: true }));
  expect(asked).toEqual([]);
  act(() => navigationRef.goBack());
  getByText('Placeholder');
  await act(async () => void (await last.fail()));
  getByText('Not loaded');
  connect(false);
  connect(true);
  getByText('Placeholder');
  await answer();
  getByText('Rows:');
  expect(asked).toEqual(['Bob', 'Bob']);

  // What is held shows at once, and is asked for again; an answer that has only just come is not.
  const visitOther = async (ms: number) => {
    act(() => navigationRef.dispatch(StackActions.push('Over it')));
    await act(() => jest.advanceTimersByTimeAsync(ms));
    act(() => navigationRef.goBack());
  };
  await visitOther(1000);
  expect(asked).toHaveLength(2);
  await visitOther(5000);
  getByText('Rows:');
  await answer(2);
  getByText('Rows: 2');
  expect(asked).toHaveLength(3);
  act(() => setAppState('background'));
  await act(() => jest.advanceTimersByTimeAsync(5000));
  act(() => setAppState('active'));
  await answer(3);
  getByText('Rows: 3');
});

test('what the service no longer has goes, and what could not be refreshed stays', async () => {
  const { load, ids, held } = await start();
  const refusal = (status: number) =>
    Promise.reject(Object.assign(new Error(), { isAxiosError: true, response: { status, headers: {}, data: '' } }));
  const messages = '/conversations/7/messages?pageSize=15';
  await load(messages).answer(3, 2, 1);
  await load(messages, 2).fail(refusal(404));
  expect([ids(messages), held().hasMoreFailed]).toEqual([[3, 2, 1], true]);
  await load(messages).fail(refusal(500));
  expect([ids(messages), held().gone]).toEqual([[3, 2, 1], undefined]);
  await load(messages).fail(refusal(404));
  expect([ids(messages), held().gone]).toEqual([undefined, messages]);
  load(messages);
  expect(held().gone).toBeUndefined();

  // A list can't have been deleted.
  await load('/documents').fail(refusal(404));
  expect(held().gone).toBeUndefined();
});

test.each<[method: string, path: string, rows: string, left: number[] | undefined]>([
  ['get', '/me/accounts/500/notifications/2', '/me/accounts/500/notifications?pageSize=50', [3, 1]],
  ['post', '/me/accounts/500/conversations/2/messages', '/me/accounts/500/conversations', [3, 1]],
  ['get', '/me/accounts/500/conversations/2/messages?page=1', '/me/accounts/500/conversations', [3, 1]],
  ['get', '/me/accounts/500/conversations/2/messages?page=2', '/me/accounts/500/conversations', [3, 2, 1]],
  ['get', '/me/accounts/500/conversations/2/users', '/me/accounts/500/conversations', [3, 2, 1]],
  ['get', '/accounts/500/journals/entries/2', '/accounts/500/journals/entries/?userId=12&page={page}', [3, 1]],
  // Who looks whether his own deletion has arrived is led back by that.
  ['get', '/accounts/500/feed/posts/7', '/accounts/500/feed/posts/7', [3, 2, 1]],
  ['put', '/accounts/500/feed/posts/7', '/accounts/500/feed/posts/7', undefined],
  ['put', '/accounts/500/feed/posts/7/comments/2', '/accounts/500/feed/posts?pageSize=20', [3, 2, 1]],
])('a 404 for %s %s leaves of %s: %s', async (method, path, rows, left) => {
  const { service, load, ids } = await start();
  await load(rows).answer(3, 2, 1);
  service.addRule({ path: path.replace(/\?.*/, ''), status: 404 });
  await expect(authedClient.request({ method, url: path })).rejects.toThrow();
  expect(ids(rows)).toEqual(left);
});
