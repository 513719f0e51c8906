import { authedClient, loginClient } from '@/platform/http';

import { startApp } from '../../../../tests/unit/app';
import { deleteAuthTokens } from './tokens';

const mockReports: unknown[] = [];
jest.mock('@/platform/crashReporting', () => ({
  addBreadcrumb: (...report: unknown[]) => mockReports.push(report),
  reportError: (error: Error) => mockReports.push(`${error.name}: ${error.message}`),
}));
beforeEach(() => void mockReports.splice(0));

const habits = '/accounts/12/users/345/habits';

test.each([
  {
    status: 500,
    path: `${habits}?date=2024-01-02`,
    reports: [
      ['Error Response', `API Error: get ${habits}`, undefined, 'error'],
      'API Error: get /accounts/X/users/X/habits',
    ],
  },
  { status: 400, path: '/pinpoint/endpoints/address', reports: [] },
  { status: 403, path: habits, reports: [] },
  { status: 404, path: habits, reports: [['auth', '404 Error'], 'Error: 404 Error'] },
])('a refusal with $status of $path is reported as $reports', async ({ status, path, reports }) => {
  const { service } = await startApp('ann.lee@example.test');
  mockReports.splice(0);
  service.addRule({ path: '/**', status });
  await expect(authedClient.get(path)).rejects.toMatchObject({ response: { status } });
  expect(mockReports).toEqual(reports);
});

test('a refused sign-in is no fault to report', async () => {
  const { service } = await startApp();
  service.addRule({ path: '/**', status: 400, times: 2 });
  await expect(loginClient.post('/oauth/token')).rejects.toThrow();
  await expect(loginClient.get('/users/ann/sso')).rejects.toThrow();
  expect(mockReports).toEqual([]);
});

test('what one user sends never goes out in the name of the next', async () => {
  const { service } = await startApp('ann.lee@example.test');
  const request = authedClient.post('/me/metrics/results', []);
  const refused = expect(request).rejects.toThrow('Signed out');
  // While its token is read, the user leaves.
  await Promise.resolve();
  void deleteAuthTokens();
  await refused;
  expect(service.requests()).toEqual([]);
});
