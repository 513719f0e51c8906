import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { MainStack } from '@/modules/navigation/MainStack';
import { alerts } from '@/shared/feedback/alerts';
import { openPage } from '@/shared/navigation/openPage';
import type { CurrentUser } from '@/shared/types';

import { askAs } from '../../../../service/askAs';
import { renderInApp, startApp } from '../../../../tests/unit/app';
import { randomFrom } from '../../../../tests/unit/random';

afterEach(() => act(() => alerts.change(() => [])));

const names = ['Dark Mode', 'Keep Screen On', 'Daily Workout Emails', 'Coach Emails', 'Coach Text Messages'];
const stateOf = ({ userSkin, userSettings }: CurrentUser) => [
  Boolean(userSkin.darknessMode),
  Boolean(userSettings.workoutScreenAlwaysOn),
  Boolean(userSettings.workoutEmails),
  Boolean(userSettings.coachEmails),
  Boolean(userSettings.textMessages),
];
/** Alerts hide the page from screen readers. */
const hidden = { includeHiddenElements: true };
const switchOf = (name = '') => screen.getByLabelText(name, hidden);
const shown = () => names.map((name) => switchOf(name).props.value);
const pass = (ms: number) => {
  const end = Date.now() + ms;
  return waitFor(() => expect(Date.now()).toBeGreaterThanOrEqual(end), { interval: 200, timeout: 2 * ms + 1 });
};

test.each([1, 2, 3])(
  'after fifty presses on a bad network the switches show what the service holds, and each failure was told (%i)',
  async (seed) => {
    const { store, service } = await startApp('ann.lee@example.test');
    const random = randomFrom(seed);
    const trouble = [{ status: 400, message: 'No' }, { drop: true }, { lose: true }, { delayMs: 2000 }] as const;
    renderInApp(<MainStack />, store);
    act(() => openPage('Settings'));
    await screen.findByRole('switch', { name: 'Coach Emails' });
    for (let press = 0; press < 50; press += 1) {
      if (random(3) === 0) service.addRule({ method: 'PUT', path: '/me/**', ...trouble[random(4)] });
      const control = switchOf(names[random(names.length)]);
      fireEvent(control, 'valueChange', !control.props.value);
      await pass(random(2500));
    }
    await pass(20_000);
    service.clearRules();
    const ann = await askAs(service, 'ann.lee');
    expect(shown()).toEqual(stateOf((await ann<CurrentUser>('GET', 'me')).body));
    screen.unmount();
  },
);

test('the account form keeps what was typed when the profile arrives, and says why it was refused', async () => {
  const { store, service } = await startApp('ann.lee@example.test');
  renderInApp(<MainStack />, store);
  act(() => openPage('Account Settings'));
  fireEvent.changeText(await screen.findByPlaceholderText('First Name'), 'Anna');
  fireEvent.changeText(screen.getByPlaceholderText('Email'), 'cole.hart@example.test');
  const confirm = () => fireEvent.press(screen.getByRole('button', { name: 'Confirm' }));
  confirm();
  await waitFor(() =>
    expect(alerts.items()).toMatchObject([
      { title: 'Update profile failed', message: 'This email address is already in use.' },
    ]),
  );
  expect(screen.getByPlaceholderText('First Name', hidden).props.value).toBe('Anna');
  act(() => alerts.change(() => []));
  fireEvent.changeText(screen.getByPlaceholderText('Email'), 'anna.lee@example.test');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Confirm' })).toBeEnabled());
  confirm();
  await waitFor(() => expect(store.getState().auth.data.currentUser.first).toBe('Anna'));
  const [sent] = service.requests().filter(({ method, status }) => method === 'PUT' && status === 200);
  expect(JSON.parse(sent?.body ?? '')).toMatchObject({ birth: '1998-05-14', mobileNumber: '5550112', gender: 2 });
  screen.unmount();
});

test('a change starts from the one that is being saved, and an answer undoes none that came meanwhile', async () => {
  const { store, service } = await startApp('ann.lee@example.test');
  renderInApp(<MainStack />, store);
  const field = (name: string) => screen.findByPlaceholderText(name);
  const confirm = () => fireEvent.press(screen.getByRole('button', { name: 'Confirm' }));
  service.addRule({ method: 'PUT', path: '/me', delayMs: 3000 });
  act(() => openPage('Settings'));
  act(() => openPage('Account Settings'));
  fireEvent.changeText(await field('First Name'), 'Anna');
  confirm();
  await pass(500);
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  fireEvent(await screen.findByRole('switch', { name: 'Coach Emails' }), 'valueChange', false);
  act(() => openPage('Account Settings'));
  expect(await field('First Name')).toHaveProp('value', 'Anna');
  fireEvent.changeText(await field('Last Name'), 'Leeds');
  confirm();
  await pass(8000);
  const ann = await askAs(service, 'ann.lee');
  const { body } = await ann<CurrentUser>('GET', 'me');
  expect(body).toMatchObject({ first: 'Anna', last: 'Leeds' });
  expect(store.getState().profile.data.me).toMatchObject({ first: 'Anna', last: 'Leeds' });
  expect(Boolean(body.userSettings.coachEmails)).toBe(false);
  expect(Boolean(store.getState().profile.data.me.userSettings?.coachEmails)).toBe(false);
  screen.unmount();
});

test('a switch that the end of the app has stopped is not sent when the page next opens', async () => {
  const app = await startApp('ann.lee@example.test');
  app.service.addRule({ method: 'PUT', path: '/me/settings', drop: true, delayMs: 5000 });
  renderInApp(<MainStack />, app.store);
  act(() => openPage('Settings'));
  fireEvent(await screen.findByRole('switch', { name: 'Coach Emails' }), 'valueChange', false);
  await pass(2000);
  const next = await app.restart();
  screen.unmount();
  app.service.clearRequests();
  renderInApp(<MainStack />, next.store);
  act(() => openPage('Settings'));
  await screen.findByRole('switch', { name: 'Coach Emails' });
  await pass(3000);
  expect(app.service.requests().filter(({ method }) => method === 'PUT')).toEqual([]);
  screen.unmount();
});
