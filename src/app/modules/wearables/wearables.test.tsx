import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { list, readAs } from '@/platform/schema';
import { settings } from '@/platform/settings';
import { openPage } from '@/shared/navigation/openPage';
import type { PageName } from '@/shared/navigation/pages';

import { askAs } from '../../../../service/askAs';
import { type App, pass, renderInApp, setAppState, startApp } from '../../../../tests/unit/app';
import { setSelectedDateOfBirth } from './actions';
import { MetricCards } from './components/MetricCards';
import { WearablesWidget } from './components/WearablesWidget';
import { displayDay } from './displayDay';
import { healthActions } from './health';
import { openWearables } from './openWearables';
import { getAllDeviceConnectionsForUser } from './operations';
import { METRIC_ID_LIST, MetricSummary } from './types';
import { WearableScreens } from './WearableScreens';

jest.mock('@/platform/deviceId', () => ({ deviceId: async () => 'browser' }));
jest.mock('@/platform/healthSource', () => ({
  ...jest.requireActual('@/platform/healthSource.web'),
  // Nothing new.
  readings: [],
}));

const Menu = createStackNavigator();
function show(page: PageName, { store }: App) {
  const view = renderInApp(
    <Menu.Navigator>
      <Menu.Screen component={WearableScreens} name="WearableStack" />
    </Menu.Navigator>,
    store,
  );
  act(() => openPage(page));
  return view;
}

const asked = ({ service }: App) =>
  service
    .requests()
    .map(({ path, query }) => (query ? `${path}?${query}` : path))
    .filter((path) => /summary|scores/.test(path));

const days = [0, 1].map((before) => new Date(2027, 0, 15 - before, 12));
beforeEach(() => jest.setSystemTime(days[0] as Date));

test('a day is asked for once, and shows only what is its own', async () => {
  const app = await startApp('ann.lee@example.test');
  await app.store.dispatch(getAllDeviceConnectionsForUser());
  show('Wearables', app);
  expect(await screen.findByText('Today')).toBeTruthy();
  const steps = (await screen.findByText(/^\d{4}$/)).props.children;
  expect(asked(app).toSorted()).toEqual([
    '/me/metrics/results/summary?date=2027-01-15',
    '/me/scores/exertion?date=2027-01-15',
  ]);

  app.service.addRule({ path: '/me/metrics/results/summary', status: 400 });
  app.service.addRule({ path: '/me/scores/exertion', status: 400 });
  fireEvent.press(screen.getByLabelText('Day before'));
  expect(await screen.findByText('The day could not be loaded.')).toBeTruthy();
  expect(screen.queryByText(String(steps))).toBeNull();
  expect(screen.getByText('--')).toBeTruthy();
  fireEvent.press(screen.getByText('Try Again'));
  expect(await screen.findByText('Step Count')).toBeTruthy();
  expect(screen.getByText('January 14th')).toBeTruthy();
});

test('left open, the page keeps its day past midnight; who comes back in the morning sees today', async () => {
  settings.developmentFlags = '{"ios-background-wearable-sync":true}';
  jest.setSystemTime(new Date(2027, 0, 15, 23, 59));
  const app = await startApp('ann.lee@example.test');
  await app.store.dispatch(getAllDeviceConnectionsForUser());
  show('Wearables', app);
  expect(await screen.findByText('Today')).toBeTruthy();
  app.service.clearRequests();
  // While today is before the user, it is asked for again and again.
  await waitFor(() => expect(asked(app).length).toBeGreaterThan(2));
  await act(() => jest.advanceTimersByTimeAsync(120_000));
  expect(screen.getByText('January 15th')).toBeTruthy();

  act(() => setAppState('background'));
  app.service.clearRequests();
  await act(() => jest.advanceTimersByTimeAsync(8 * 60 * 60 * 1000));
  expect(asked(app)).toEqual([]);
  act(() => setAppState('active'));
  expect(await screen.findByText('Today')).toBeTruthy();
  await waitFor(() => expect(asked(app)).toContain('/me/scores/exertion?date=2027-01-16'));
  settings.developmentFlags = '';
});

test('what is missing is said only once the service has answered, and who comes back asks again', async () => {
  const app = await startApp('cara.finch@example.test');
  app.service.addRule({ path: '/me/devices', status: 400 });
  renderInApp(<WearablesWidget />, app.store);
  expect(await screen.findByText('It could not be loaded.')).toBeTruthy();
  for (const state of ['background', 'active'] as const) act(() => setAppState(state));
  expect(await screen.findByText('Connect Your Wearable!')).toBeTruthy();
});

test.each<[string, { value?: number; timestamp: number } | undefined, string, string]>([
  ['of an hour ago', { value: 4200, timestamp: 1 }, '4200', '11:00 AM'],
  ['of the running hour', { value: 4200, timestamp: -1 }, '4200', '12:00 PM'],
  ['of nothing', { value: 0, timestamp: 1 }, '--', '11:00 AM'],
  ['without a value', { timestamp: 1 }, '--', '11:00 AM'],
  ['of no time', { value: 4200, timestamp: 0 }, '4200', 'N/A'],
  ['in fractions', { value: 4199.600000000001, timestamp: 1 }, '4200', '11:00 AM'],
  ['that are missing', undefined, '--', '12:00 PM'],
])('steps %s', (_, entry, value, time) => {
  const now = Date.now() / 1000;
  const timestamp = entry?.timestamp && now - entry.timestamp * 3600;
  const summary = entry ? [{ metric: { id: METRIC_ID_LIST.STEPS }, ...entry, timestamp: timestamp ?? 0 }] : [];
  renderInApp(<MetricCards summary={readAs(list(MetricSummary), summary)} />);
  const card = screen.getByRole('button', { name: /Step Count/ });
  expect(card).toHaveTextContent(`Step Count${time}`, { exact: false });
  expect(card).toHaveTextContent(`${value}Steps`, { exact: false });
});

test('the samples of a day come in pages; one that has failed is asked for again', async () => {
  const app = await startApp('ann.lee@example.test');
  await app.store.dispatch(getAllDeviceConnectionsForUser());
  app.store.dispatch(healthActions.setDisplayDate(displayDay('2027-01-15')));
  const path = '/me/metrics/1/results';
  app.service.addRule({ path });
  app.service.addRule({ path, status: 400 });
  const { unmount } = show('HeartRateScreen', app);
  fireEvent.press(await screen.findByRole('button', { name: 'Try Again' }));
  expect(await screen.findByText('End of List')).toBeTruthy();
  expect(app.store.getState().appleHealthKit.data.currentMetricResultsSamples.data).toHaveLength(60);
  unmount();

  // Nothing of the heart shows among the steps.
  app.service.addRule({ path: '/me/metrics/3/results', status: 400 });
  show('StepsScreen', app);
  expect(await screen.findByText('The samples could not be loaded.')).toBeTruthy();
});

test('sleep is told by its length, without the times awake', async () => {
  const app = await startApp('ann.lee@example.test');
  await app.store.dispatch(getAllDeviceConnectionsForUser());
  app.store.dispatch(healthActions.setDisplayDate(displayDay('2027-01-15')));
  show('HoursSleptScreen', app);
  await screen.findByText('End of List');
  const lengths = screen.getAllByText(/^\d:\d\d$/).map(({ props }) => props.children);
  expect(lengths).toEqual(['1:40', '1:33', '1:22', '1:27', '1:29']);
});

test('whose phone is not connected is led to it, also on a slow network and when he has gone back', async () => {
  const app = await startApp('cara.finch@example.test');
  app.service.addRule({ method: 'GET', path: '/me/devices', delayMs: 4000 });
  show('Wearables', app);
  act(() => app.store.dispatch(openWearables()));
  fireEvent.press(await screen.findByRole('button', { name: 'Connect A Device' }));
  app.service.addRule({ method: 'POST', path: '/me/devices', delayMs: 3000 });
  fireEvent.press(await screen.findByRole('button', { name: /^Sync with/ }));
  await waitFor(() => expect(app.service.requests().some(({ method }) => method === 'POST')).toBe(true));
  fireEvent.press(screen.getByRole('button', { name: 'Go Back' }));
  expect(await screen.findByLabelText('Date of Birth')).toBeTruthy();
});

const isShared = ({ store }: App) => store.getState().auth.data.currentUser.userSettings?.shareWearableData;
const shareSwitch = () => screen.getByRole('switch');
const confirmSettings = async () => {
  const button = screen.getByRole('button', { name: 'Confirm Selection' });
  await waitFor(() => expect(button).toBeEnabled());
  fireEvent.press(button);
};

test('the choice not to share stays, and a refusal says why', async () => {
  const app = await startApp('ann.lee@example.test');
  show('DataSettingScreen', app);
  fireEvent(shareSwitch(), 'valueChange', false);
  app.service.addRule({ method: 'PUT', path: '/me', status: 400, message: 'Too young' });
  await confirmSettings();
  expect(await screen.findByText('Too young')).toBeTruthy();
  fireEvent.press(screen.getByText('OK'));
  app.service.addRule({ method: 'PUT', path: '/me', lose: true });
  await confirmSettings();
  fireEvent.press(await screen.findByText('Go to Wearable Data View'));
  expect(isShared(app)).toBe(0);
  act(() => openPage('DataSettingScreen'));
  expect(shareSwitch()).toHaveProp('value', false);
});

test('the switch never says that coaches see nothing while they do', async () => {
  const app = await startApp('ann.lee@example.test');
  const ann = await askAs(app.service, 'ann.lee');
  const share = (shareWearableData: boolean) => ann('PUT', 'me', { userSettings: { shareWearableData } });
  const open = async (isOn: boolean) => {
    act(() => openPage('DataSettingScreen'));
    await waitFor(() => expect(shareSwitch()).toHaveProp('value', isOn));
  };
  show('WearableOnboardingScreen2', app);
  await open(true);
  fireEvent(shareSwitch(), 'valueChange', false);
  act(() => app.store.dispatch(setSelectedDateOfBirth('1998-09-04')));
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  // A date stays that was picked, but not what coaches don't know of.
  await open(true);
  expect(screen.getByText('Sep 04 1998')).toBeTruthy();

  // Another phone switches it off while the page is open here.
  await share(false);
  await confirmSettings();
  fireEvent.press(await screen.findByText('Go to Wearable Data View'));
  expect([isShared(app), app.store.getState().auth.data.currentUser.birth]).toEqual([0, '1998-09-04']);

  // And on, while it is closed.
  await share(true);
  await pass(5000);
  await open(true);
});
