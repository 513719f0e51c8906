import { startApp } from '../../../tests/unit/app';
import { authedClient, rowsOf } from './http';

test.each([
  [{ status: 204, body: '' }, []],
  [{ status: 200, body: '' }, []],
  [{ status: 200, body: [{ id: 1, name: null }] }, [{ id: 1 }]],
  [{ status: 200, body: null }, 'No answer of the service'],
  [{ status: 200, body: '<html>Welcome to this network</html>' }, 'No answer of the service'],
  [{ status: 200, body: [1] }, 'No answer of the service'],
])('of a list, %j is %j', async (answer, expected) => {
  const { service } = await startApp('ann.lee@example.test');
  service.addRule({ path: '/me/accounts', ...answer });
  const read = authedClient.get('/me/accounts').then(rowsOf, ({ message }) => message);
  expect(await read.catch(({ message }) => message)).toEqual(expected);
});
