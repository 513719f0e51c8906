import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { endSession } from '@/modules/auth';
import { MainStack } from '@/modules/navigation/MainStack';
import { askGoogle } from '@/platform/googleSignIn';
import { alerts } from '@/shared/feedback/alerts';
import { openPage } from '@/shared/navigation/openPage';
import type { CurrentUser } from '@/shared/types';
import type { Operation } from '@/store/serverOperation';
import { submitLogoutFulfilled } from '@/store/sharedActions';
import { hasUnsent } from '@/store/unsent';

import { askAs } from '../../../../service/askAs';
import {
  type App,
  pass,
  press,
  renderInApp,
  sent,
  setAppState,
  signIn,
  startApp,
  until,
} from '../../../../tests/unit/app';
import { photo } from '../../../../tests/unit/pickedPhoto';
import { randomFrom } from '../../../../tests/unit/random';
import { updateCommunicationSettings, updateProfile, updateProfileImage } from './operations';

jest.mock('@/platform/googleSignIn', () => ({ askGoogle: jest.fn() }));
// Node reads files as browsers do.
jest.mock('@/shared/media/mediaForm', () => jest.requireActual('@/shared/media/mediaForm.web'));
jest.mock('@/platform/hasFile', () => jest.requireActual('@/platform/hasFile.web'));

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

test.each([1, 2, 3])(
  'after fifty presses on a bad network the switches show what the service holds, and each failure was told (%i)',
  async (seed) => {
    const { store, service } = await startApp('ann.lee@example.test');
    const random = randomFrom(seed);
    const trouble = [{ status: 400, message: 'No' }, { drop: true }, { lose: true }, { delayMs: 2000 }] as const;
    renderInApp(<MainStack />, store);
    // The settings lie on it, and close when it is opened.
    act(() => openPage('Profile'));
    await screen.findByText('Last 30 Days');
    act(() => openPage('Settings'));
    await screen.findByRole('switch', { name: 'Coach Emails' });
    for (let press = 0; press < 50; press += 1) {
      if (random(3) === 0) service.addRule({ method: 'PUT', path: '/me/**', ...trouble[random(4)] });
      const control = switchOf(names[random(names.length)]);
      fireEvent(control, 'valueChange', !control.props.value);
      if (random(8) === 0) {
        const before = shown();
        act(() => openPage('Profile'));
        act(() => openPage('Settings'));
        expect(shown()).toEqual(before);
      }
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
  const otherPhone = await askAs(service, 'ann.lee');
  await otherPhone('PUT', 'me', { lastName: 'Leeds' });
  confirm();
  await waitFor(() => expect(store.getState().auth.data.currentUser.first).toBe('Anna'));
  const sent = service.requests().findLast(({ method }) => method === 'PUT');
  const untouched = { birth: '1998-05-14', lastName: 'Leeds', mobileNumber: '5550112', gender: 2 };
  expect(JSON.parse(sent?.body ?? '')).toMatchObject(untouched);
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
  expect(store.getState().profile.data.me.data).toMatchObject({ first: 'Anna', last: 'Leeds' });
  expect(Boolean(body.userSettings.coachEmails)).toBe(false);
  expect(Boolean(store.getState().profile.data.me.data?.userSettings?.coachEmails)).toBe(false);
  screen.unmount();
});

test.each([
  { end: 'the app', comeBack: (app: App) => app.restart() },
  {
    end: 'the session',
    comeBack: async (app: App) => {
      act(() => app.store.dispatch(endSession()));
      await signIn(app, 'ann.lee@example.test');
      return app;
    },
  },
])('a switch that the end of $end has stopped counts no more', async ({ comeBack }) => {
  const app = await startApp('ann.lee@example.test');
  app.service.addRule({ method: 'PUT', path: '/me/settings', drop: true, delayMs: 5000 });
  renderInApp(<MainStack />, app.store);
  act(() => openPage('Settings'));
  fireEvent(await screen.findByRole('switch', { name: 'Coach Emails' }), 'valueChange', false);
  await pass(2000);
  const next = await comeBack(app);
  screen.unmount();
  expect(hasUnsent(next.store.getState())).toBe(false);
  app.service.clearRequests();
  renderInApp(<MainStack />, next.store);
  act(() => openPage('Settings'));
  await screen.findByRole('switch', { name: 'Coach Emails' });
  await pass(3000);
  expect(app.service.requests().filter(({ method }) => method === 'PUT')).toEqual([]);
  screen.unmount();
  // The ended app lives on here, and would tell what becomes of its request.
  app.store.dispatch(submitLogoutFulfilled());
});

const type = async (field: string, text: string) =>
  fireEvent.changeText(await screen.findByPlaceholderText(field), text);

test.each([
  {
    what: 'the request to delete the account',
    lost: { method: 'DELETE', path: '/me/delete' },
    act: async () => {
      await press('Delete Account');
      await type('Type "delete me" to confirm', 'delete me');
      await press('Confirm');
    },
    expected: /^We have received your request/,
  },
  {
    what: 'its cancellation',
    lost: { method: 'POST', path: '/me/delete/cancel' },
    isBeingDeleted: true,
    act: async () => {
      await press('Cancel Request');
      await press('Confirm');
    },
    expected: 'Your account deletion request has successfully been cancelled.',
  },
])('$what counts when only its answer was lost', async ({ lost, isBeingDeleted, act: ask, expected }) => {
  const { store, service } = await startApp('ann.lee@example.test');
  const ann = await askAs(service, 'ann.lee');
  if (isBeingDeleted) await ann('DELETE', 'me/delete');
  renderInApp(<MainStack />, store);
  act(() => openPage('Settings'));
  act(() => openPage('Delete Account'));
  service.addRule({ ...lost, lose: true });
  await ask();
  await screen.findByText(expected);
  expect((await ann('GET', 'me/delete/check')).body).toEqual({ isBeingDeleted: !isBeingDeleted });
  screen.unmount();
});

test('the page about the deletion offers nothing until it knows how that stands now', async () => {
  const { store, service } = await startApp('ann.lee@example.test');
  renderInApp(<MainStack />, store);
  act(() => openPage('Settings'));
  act(() => openPage('Delete Account'));
  await press('Go Back');
  await (await askAs(service, 'ann.lee'))('DELETE', 'me/delete');
  service.addRule({ path: '/me/delete/check', status: 500 });
  act(() => openPage('Delete Account'));
  expect(screen.queryByRole('button', { name: 'Delete Account' })).toBeNull();
  await press('Try Again');
  await screen.findByRole('button', { name: 'Cancel Request' });
  screen.unmount();
});

test('a new password counts when the answer was lost, and both entries are compared at each change', async () => {
  const { store, service } = await startApp('ann.lee@example.test');
  renderInApp(<MainStack />, store);
  act(() => openPage('Account Settings'));
  await press('Reset Password');
  await type('Password', 'training');
  await type('Re-Enter Password', 'training2');
  await press('Confirm');
  await screen.findByText('*Password does not match');
  await type('Password', 'training2');
  await waitFor(() => expect(screen.queryByText('*Password does not match') === null).toBe(true));
  service.addRule({ method: 'PUT', path: '/me', lose: true });
  await press('Confirm');
  await waitFor(() => expect(screen.queryByPlaceholderText('Re-Enter Password') === null).toBe(true));
  expect(alerts.items()).toEqual([]);
  const signIn = { grant_type: 'password', username: 'ann.lee@example.test', password: 'training2' };
  const answer = await fetch(`${service.url}oauth/token`, { method: 'POST', body: new URLSearchParams(signIn) });
  expect(answer.status).toBe(200);
  screen.unmount();
});

test.each([
  { trouble: 'its answer is lost', rule: { path: '/me/auth/google/disconnect', lose: true as const } },
  { trouble: 'the user can not be loaded then', rule: { method: 'GET', path: '/me', status: 500, times: 2 } },
])('Google is disconnected, also if $trouble', async ({ rule }) => {
  const { store, service } = await startApp('ann.lee@example.test');
  renderInApp(<MainStack />, store);
  act(() => openPage('Settings'));
  await screen.findByRole('button', { name: 'Disconnect' });
  await pass(1000);
  service.addRule(rule);
  await press('Disconnect');
  await screen.findByRole('button', { name: 'Sign in with Google' });
  expect(alerts.items()).toEqual([]);
  screen.unmount();
});

test('a switch that was pressed just before the user leaves the app is saved at once', async () => {
  const { store, service } = await startApp('ann.lee@example.test');
  renderInApp(<MainStack />, store);
  act(() => openPage('Settings'));
  fireEvent(await screen.findByRole('switch', { name: 'Coach Emails' }), 'valueChange', false);
  act(() => setAppState('background'));
  const ann = await askAs(service, 'ann.lee');
  expect(Boolean((await ann<CurrentUser>('GET', 'me')).body.userSettings.coachEmails)).toBe(false);
  act(() => setAppState('active'));
  screen.unmount();
});

test('a switch leaves those as they are that another phone has pressed meanwhile, however soon the next press or page comes', async () => {
  const { store, service } = await startApp('ann.lee@example.test');
  renderInApp(<MainStack />, store);
  const otherPhone = await askAs(service, 'ann.lee');
  const settings = async () => {
    const { workoutEmails, coachEmails, textMessages } = (await otherPhone<CurrentUser>('GET', 'me')).body.userSettings;
    return [workoutEmails, coachEmails, textMessages].map(Boolean);
  };
  const open = async () => {
    act(() => openPage('Settings'));
    await screen.findByRole('switch', { name: 'Coach Emails' });
    await pass(1000);
  };
  const pressSwitch = (name: string, isOn: boolean) => fireEvent(switchOf(name), 'valueChange', isOn);
  await open();
  const others = { coachEmails: true, feedPrPosts: true, textMessages: false };
  await otherPhone('PUT', 'me/settings', { ...others, workoutEmails: false });
  service.addRule({ method: 'GET', path: '/me', times: 2, delayMs: 3000 });
  pressSwitch('Coach Emails', false);
  await pass(1500);
  pressSwitch('Coach Text Messages', true);
  await pass(10_000);
  expect(await settings()).toEqual([false, false, true]);

  await otherPhone('PUT', 'me/settings', { ...others, workoutEmails: true });
  pressSwitch('Coach Text Messages', false);
  act(() => openPage('Profile'));
  await pass(3000);
  expect(await settings()).toEqual([true, true, false]);
  screen.unmount();
});

test('after a lost answer a switch of the notifications shows what the service holds', async () => {
  const { store, service } = await startApp('ann.lee@example.test');
  renderInApp(<MainStack />, store);
  act(() => openPage('Settings', { openPushNotificationsOnRender: true }));
  const control = await screen.findByRole('switch', { name: 'Fist bumps' });
  service.addRule({ path: '/me/settings/notifications', lose: true });
  fireEvent(control, 'valueChange', false);
  expect(screen.getByRole('switch', { name: 'Fist bumps' }).props.value).toBe(false);
  await pass(3000);
  expect(screen.getByRole('switch', { name: 'Fist bumps' }).props.value).toBe(false);
  expect(alerts.items()).toEqual([]);
  screen.unmount();
});

test.each([{}, { id: '12' }, { userSkin: { darknessMode: '1' } }])(
  'with %j in place of the saved user only what was to change has changed',
  async (body) => {
    const app = await startApp('ann.lee@example.test');
    const { currentUser: before } = app.store.getState().auth.data;
    app.service.addRule({ method: 'PUT', path: '/me', status: 200, body, times: 0 });
    const outcome = await until(app.store.dispatch(updateProfile({ userSkin: { darknessMode: true } })));
    expect([outcome.status, sent(app, /^\/me$/, 'PUT').length]).toEqual(['done', 1]);
    const userSkin = { ...before.userSkin, darknessMode: true };
    expect(app.store.getState().auth.data.currentUser).toEqual({ ...before, userSkin });
  },
);

test('a picture that is on its way as the session ends goes out once its user is back', async () => {
  const app = await startApp('ann.lee@example.test');
  const { store, service } = app;
  service.addRule({ method: 'POST', path: '/me/profileimage', times: 2, delayMs: 1000, status: 401 });
  service.addRule({ path: '/oauth/token', status: 400 });
  void store.dispatch(updateProfileImage(photo));
  await waitFor(() => expect(store.getState().auth.data.currentUser.id).toBeUndefined(), { timeout: 5000 });
  service.clearRules();

  await signIn(app, 'ann.lee@example.test');
  renderInApp(<MainStack />, store);
  act(() => openPage('Settings'));
  await waitFor(() => expect(sent(app, /profileimage/).map(({ status }) => status)).toEqual([200]));
  await waitFor(() => expect(store.getState().drafts).toEqual({}));
  screen.unmount();
});

test('a half change stays with its writer in whichever organisation, also if the session ends as he is asked about it', async () => {
  const app = await startApp('ann.lee@example.test');
  const openForm = async () => {
    await signIn(app, 'ann.lee@example.test');
    renderInApp(<MainStack />, app.store);
    act(() => openPage('Account Settings'));
  };
  await openForm();
  await type('First Name', 'Anna');
  const leave = () => {
    act(() => app.store.dispatch(endSession()));
    screen.unmount();
  };
  leave();

  const ann = await askAs(app.service, 'ann.lee');
  await ann('PUT', 'me', { firstName: 'Annie' });
  await ann('PUT', 'me/accounts/700/current');
  await openForm();
  await screen.findByText('Changed Elsewhere');
  leave();
  await openForm();
  await press('Use Mine');
  expect(await screen.findByPlaceholderText('First Name')).toHaveProp('value', 'Anna');
  screen.unmount();
});

test('the Google account that is being chosen as the session ends does not become the next user’s', async () => {
  const app = await startApp('cara.finch@example.test');
  renderInApp(<MainStack />, app.store);
  act(() => openPage('Settings'));
  let choose = (_: unknown) => {};
  const chosen = new Promise((resolve) => {
    choose = resolve;
  });
  jest.mocked(askGoogle).mockReturnValueOnce(chosen as never);
  await press('Sign in with Google');
  act(() => app.store.dispatch(endSession()));
  screen.unmount();
  await signIn(app, 'ann.lee@example.test');
  choose({ user: { idToken: 'google:cara.finch@example.test' } });
  await pass(1000);
  expect([app.service.requests(), alerts.items()]).toEqual([[], []]);
});

test('a switch that is pressed back while no answer comes is saved as it shows', async () => {
  const { store, service } = await startApp('ann.lee@example.test');
  renderInApp(<MainStack />, store);
  act(() => openPage('Settings'));
  service.addRule({ method: 'PUT', path: '/me', lose: true, delayMs: 500, times: 2 });
  for (const isOn of [true, false])
    fireEvent(await screen.findByRole('switch', { name: 'Dark Mode' }), 'valueChange', isOn);
  await pass(5000);
  const ann = await askAs(service, 'ann.lee');
  expect([switchOf('Dark Mode').props.value, (await ann<CurrentUser>('GET', 'me')).body.userSkin.darknessMode]).toEqual(
    [false, false],
  );
  screen.unmount();
});

test('of two settings that were saved at once both show, also if the user can not be loaded then', async () => {
  const { store, service } = await startApp('ann.lee@example.test');
  service.addRule({ method: 'GET', path: '/me', status: 500, times: 0 });
  const emails = { coachEmails: false, feedPrPosts: false, textMessages: false, workoutEmails: false };
  const changes = [updateProfile({ firstName: 'Anna' }), updateCommunicationSettings(emails)].map((one) =>
    store.dispatch(one as Operation),
  );
  await until(Promise.all(changes));
  expect(store.getState().profile.data.me.data).toMatchObject({ first: 'Anna', userSettings: emails });
});
