import { authedClient } from '@/platform/http';

import { sent, startApp } from '../../../tests/unit/app';
import { operationActions } from './operationActions';
import { orAgain } from './orArrived';
import { serverOperation } from './serverOperation';

const actions = operationActions('SEND_WORD');
const PATH = '/media/901';
const sendWord = () =>
  serverOperation({ actions, request: () => orAgain(async () => (await authedClient.put(PATH, { title: 'a' })).data) });

test.each([
  ['a text', { status: 200, body: 'OK' }, 'done', 1],
  ['nothing', { status: 204, body: '' }, 'done', 1],
  ["a hotel's page", { status: 200, body: '<html>' }, 'There was no answer.', 2],
  ["a hotel's refusal", { status: 403, body: '<html>' }, 'There was no answer.', 2],
  ['a gateway without the service', { status: 502 }, 'There was no answer.', 2],
  ['a refusal in a page', { status: 413, body: '<html>' }, 'Something went wrong', 1],
  ['a fault in a page', { status: 500, body: '<html>' }, 'Something went wrong', 1],
])('a change that is answered by %s', async (_, answer, ending, requests) => {
  const app = await startApp('ann.lee@example.test');
  app.service.addRule({ method: 'PUT', path: PATH, ...answer, times: 0 });
  const outcome = await app.store.dispatch(sendWord());
  expect(outcome.status === 'failed' ? outcome.text : outcome.status).toContain(ending);
  expect(sent(app, /media/)).toHaveLength(requests);
});

test.each(['a reducer', 'what follows'])(
  'a fault in %s after the answer is reported, and the change is done',
  async (place) => {
    const app = await startApp('ann.lee@example.test');
    app.service.addRule({ path: PATH, status: 204, body: '' });
    const fault = new Error('A fault in the code');
    const told = jest.spyOn(console, 'error').mockImplementation(() => {});
    const fail = () => {
      throw fault;
    };
    if (place === 'a reducer') {
      const { getState } = app.store;
      app.store.replaceReducer((state, { type }) => (type === actions.fulfilled.type ? fail() : (state ?? getState())));
    }
    const request = async () => void (await authedClient.put(PATH, { title: 'a' }));
    const outcome = await app.store.dispatch(serverOperation({ actions, request, next: fail }));
    expect([outcome.status, sent(app, /media/).length]).toEqual(['done', 1]);
    expect(told).toHaveBeenCalledWith(fault);
  },
);
