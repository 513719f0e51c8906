import { startApp } from '../../../tests/unit/app';
import { authedClient, readAnswer } from './http';
import { id, list, maybe, record, text } from './schema';

const Row = record({ id, name: maybe(text) });

test.each([
  [{ status: 204, body: '' }, []],
  [{ status: 200, body: '' }, []],
  [{ status: 200, body: null }, []],
  [{ status: 200, body: [{ id: '1', name: null }, { name: 'Without id' }] }, [{ id: 1 }]],
  [{ status: 200, body: 'OK' }, 'No answer of the service'],
  [{ status: 200, body: '<html>Welcome to this network</html>' }, 'No answer of the service'],
])('of a list, %j is %j', async (answer, expected) => {
  const { service } = await startApp('ann.lee@example.test');
  service.addRule({ path: '/me/accounts', ...answer });
  const read = async () => readAnswer(list(Row), await authedClient.get('/me/accounts'));
  expect(await read().catch(({ message }) => message)).toEqual(expected);
});
