import AsyncStorage from '@react-native-async-storage/async-storage';
import { waitFor } from '@testing-library/react-native';
import * as SecureStore from 'expo-secure-store';

import { fetchFeedPost } from '@/modules/feed/operations';
import { setDeviceToken } from '@/modules/messaging';
import { updateProfile } from '@/modules/profile/operations';
import { setMaxAsArchived } from '@/modules/records/maxesOperations';
import { getAllDeviceConnectionsForUser } from '@/modules/wearables/operations';
import { loadChosenDay } from '@/modules/workouts/day/dayOperations';
import { clearKeptData } from '@/platform/clearKeptData';
import { authedClient, encode, loginClient } from '@/platform/http';
import { getSecret, setSecret } from '@/platform/secrets';
import { alerts, confirm, showAlert } from '@/shared/feedback/alerts';
import { setMaintenanceModeAlertVisibility } from '@/shared/state/actions';
import { readFailure } from '@/store/serverFailure';
import { cancelRegistration, changeAccountCode, submitLogoutFulfilled } from '@/store/sharedActions';
import type { AppStore } from '@/store/store';

import { pass, signIn, startApp, until } from '../../../../tests/unit/app';
import {
  authActions,
  resetEasyJoinData,
  setAppleUser,
  setGoogleUser,
  setRegisteringWithGoogle,
  setRegisteringWithSSO,
} from './actions';
import { endSession, fetchAllUserAccounts, fetchMe, submitLogout } from './operations';
import { SIGNED_OUT } from './refresh';
import { validateToken } from './registration';
import { submitLogin } from './signIn';
import type { TokenSet } from './types';

const ANN = 'ann.lee@example.test';
const isSignedIn = (store: AppStore) => store.getState().auth.data.currentUser.id !== undefined;
const tokens = { access_token: 'a', refresh_token: 'r', v2_token: 'v' };
const grant = (password: string, username = ANN) => encode({ grant_type: 'password', username, password });

describe('refresh', () => {
  test('ten requests that find the token expired cause one refresh, and wait for it', async () => {
    const { service } = await startApp(ANN);
    service.addRule({ path: '/oauth/token', delayMs: 10_000 });
    await setSecret('tokenExpiration', String(Date.now() - 1));
    const answers = await until(Promise.all(Array.from({ length: 10 }, () => authedClient.get('/me/accounts'))));
    expect(answers.map(({ status }) => status)).toEqual(Array(10).fill(200));
    expect(service.requests().filter(({ path }) => path === '/oauth/token')).toHaveLength(1);
  });

  test('ten requests that set out together read the token once, and the next one reads it anew', async () => {
    const { service } = await startApp(ANN);
    const read = jest.spyOn(SecureStore, 'getItemAsync');
    await Promise.all(Array.from({ length: 10 }, () => authedClient.get('/me/accounts')));
    expect(read).toHaveBeenCalledTimes(2);
    await setSecret('accessToken', 'another');
    service.addRule({ path: '/me/accounts', status: 200, body: [] });
    await authedClient.get('/me/accounts');
    expect(service.requests().at(-1)?.headers.authorization).toBe('Bearer another');
  });

  test('ten requests that the service answers with 401 cause one refresh, and each is sent once more', async () => {
    const { service } = await startApp(ANN);
    service.tokens({ action: 'expire' });
    service.addRule({ path: '/oauth/token', delayMs: 10_000 });
    await until(Promise.all(Array.from({ length: 10 }, () => authedClient.get('/me/accounts'))));
    const paths = service.requests().map(({ path }) => path);
    expect(paths.filter((path) => path === '/oauth/token')).toHaveLength(1);
    expect(paths.filter((path) => path === '/me/accounts')).toHaveLength(20);
  });

  test.each([
    { ending: 'no answer', rule: { drop: true as const }, isSignedInAfter: true },
    { ending: 'a fault of the service', rule: { status: 500 }, isSignedInAfter: true },
    {
      ending: 'a page in its place',
      rule: { status: 403, body: '<p>Please log in to this network</p>' },
      isSignedInAfter: true,
    },
    { ending: 'a refusal', rule: { status: 400 }, isSignedInAfter: false },
    { ending: 'an overloaded gateway', rule: { status: 503 }, isSignedInAfter: true },
  ])('$ending: signed in after it is $isSignedInAfter', async ({ rule, isSignedInAfter }) => {
    const { service, store } = await startApp(ANN);
    await setSecret('tokenExpiration', '0');
    service.addRule({ path: '/oauth/token', ...rule });
    await expect(authedClient.get('/me/accounts')).rejects.toThrow();
    expect(isSignedIn(store)).toBe(isSignedInAfter);
    expect(alerts.items().map(({ message }) => message)).toEqual(rule.status === 400 ? [SIGNED_OUT] : []);
    await waitFor(async () => expect((await getSecret('refreshToken')) !== null).toBe(isSignedInAfter));
  });
});

describe('an odd answer', () => {
  test.each([
    { trouble: 'a user who is refused for good', most: 1, rule: { path: '/me', status: 401, times: 0 } },
    { trouble: 'a lasting refusal of all', most: 1, rule: { path: '/me/**', status: 401, times: 0 } },
    { trouble: 'tokens without an end', most: 3, rule: { path: '/oauth/token', status: 200, times: 0, body: tokens } },
  ])('$trouble costs few requests, and leaves the user signed in', async ({ rule, most }) => {
    const { service, store } = await startApp(ANN);
    service.tokens({ action: 'expire' });
    service.addRule(rule);
    for (let request = 0; request < 3; request += 1) await authedClient.get('/me/accounts').catch(() => {});
    // Meanwhile others would follow.
    for (let time = 0; time < 30; time += 1) await fetch(`${service.url}ping`);
    const refreshes = service.requests().filter(({ path }) => path === '/oauth/token');
    expect(refreshes.length).toBeLessThanOrEqual(most);
    expect(isSignedIn(store)).toBe(true);
  });

  const page = '<html>Welcome to this network</html>';
  test.each([
    {
      path: '/me',
      bodies: [
        null,
        '',
        page,
        [],
        {},
        { id: 12, accountCode: 500 },
        { id: 'Ann', accountCode: 500, isRegistered: true },
      ],
    },
    { path: '/me/accounts', bodies: [null, '', page, {}, [null]] },
  ])('none of $path changes what is known, or comes back after a restart', async ({ path, bodies }) => {
    const { service, store, restart } = await startApp(ANN);
    const { currentUser } = store.getState().auth.data;
    for (const body of bodies) {
      service.addRule({ path, status: 200, body });
      await (path === '/me' ? store.dispatch(fetchMe()) : store.dispatch(fetchAllUserAccounts()));
      expect(store.getState().auth.data).toMatchObject({ currentUser, userAccounts: [] });
    }
    expect((await restart()).store.getState().auth.data).toMatchObject({ currentUser: { id: 12 }, userAccounts: [] });
  });

  test('what an older version saved of one is forgotten', async () => {
    const { store, flush, restart } = await startApp(ANN);
    await flush();
    const saved = JSON.parse((await AsyncStorage.getItem('root')) ?? '');
    const restartWith = async (data: object) => {
      await AsyncStorage.setItem('root', JSON.stringify({ ...saved, data: { ...saved.data, ...data } }));
      return (await restart()).store.getState().auth.data;
    };
    expect(await restartWith({ userAccounts: {} })).toMatchObject({ currentUser: { id: 12 }, userAccounts: [] });
    expect(await restartWith({ currentUser: { id: 12 } })).toMatchObject({ currentUser: {} });
    expect(isSignedIn(store)).toBe(true);
  });

  test('a user whose look and settings are none has plain ones, and "0" is no coach', async () => {
    const { service, store } = await startApp();
    const user = { id: 12, accountCode: 500, isRegistered: true, organizationName: {}, admin: '0' };
    service.addRule({ path: '/me', status: 200, body: { ...user, userSkin: { primary: {}, darknessMode: true } } });
    void store.dispatch(submitLogin(grant('training1')));
    await waitFor(() => expect(isSignedIn(store)).toBe(true));
    const { currentUser } = store.getState().auth.data;
    expect(currentUser).toMatchObject({ first: '', admin: 0, userSkin: { darknessMode: true }, userSettings: {} });
    expect([currentUser.organizationName, currentUser.userSkin?.primary]).toEqual(['', '']);
  });
});

test('an unchanged user stays the same record after a refresh, and a changed one keeps the rest', async () => {
  const { service, store } = await startApp(ANN);
  const user = () => store.getState().auth.data.currentUser;
  const before = user();
  await setSecret('tokenExpiration', '0');
  await authedClient.get('/me/accounts');
  await waitFor(() => expect(service.requests().filter(({ path }) => path === '/me')).toHaveLength(1));
  await store.dispatch(fetchMe());
  expect(user()).toBe(before);

  service.addRule({ path: '/me', status: 200, body: { ...before, first: 'Anna' } });
  await store.dispatch(fetchMe());
  expect(user()).toEqual({ ...before, first: 'Anna' });
  expect(user().userSkin).toBe(before.userSkin);
});

describe('sign-out is final', () => {
  test('what begins after it sends nothing, and says why', async () => {
    const { service, store } = await startApp(ANN);
    store.dispatch(submitLogout());
    const outcome = await store.dispatch(updateProfile({ firstName: 'Anna' }));
    expect([outcome, service.requests()]).toEqual([expect.objectContaining({ text: SIGNED_OUT }), []]);
  });

  test('it answers open questions with no, and leaves what only tells something', async () => {
    const { store } = await startApp(ANN);
    const question = confirm({ title: 'Delete Conversations' });
    void showAlert('Not Sent');
    store.dispatch(endSession());
    expect(await question).toBe(false);
    expect(alerts.items()).toMatchObject([{ title: 'Not Sent' }]);
  });

  test('a refresh and a user load that began before it save and send nothing', async () => {
    const { service, store } = await startApp(ANN);
    await setSecret('tokenExpiration', '0');
    service.addRule({ path: '/oauth/token', delayMs: 1000 });
    const load = store.dispatch(fetchMe());
    await waitFor(() => expect(store.getState().auth.ui.isSubmittingRefresh).toBe(true));
    store.dispatch(submitLogout());
    const signedOut = store.getState();
    await until(load);
    expect(store.getState()).toBe(signedOut);
    const secrets = ['v2token', 'accessToken', 'refreshToken', 'tokenExpiration', 'session_id', 'session_key'];
    expect(await Promise.all(secrets.map(getSecret))).toEqual(secrets.map(() => null));
    expect(clearKeptData).toHaveBeenCalledTimes(1);
  });

  test('it ends what runs, flags included, and a late refusal does not sign the next user out', async () => {
    const { service, store } = await startApp(ANN);
    service.addRule({ path: '/me', status: 503, delayMs: 1000 });
    service.addRule({ path: '/oauth/token', delayMs: 500 });
    const load = store.dispatch(fetchMe());
    const login = store.dispatch(submitLogin(grant('training1')));
    expect(store.getState().auth.ui.isLoginLoading).toBe(true);
    await waitFor(() => expect(service.requests()).toHaveLength(2));
    store.dispatch(submitLogout());
    expect(store.getState().auth.ui.isLoginLoading).toBe(false);

    const next = store.dispatch(submitLogin(grant('training1')));
    await until(Promise.all([load, login, next]));
    await waitFor(() => expect(isSignedIn(store)).toBe(true));
    expect(store.getState().shared.ui.isMaintenanceModalVisible).toBe(false);
  });
});

test.each<[string, string, (store: AppStore) => void]>([
  ['is sent again after a lost answer', '/me', ({ dispatch }) => void dispatch(updateProfile({ firstName: 'Anna' }))],
  [
    'waits for another one',
    '/accounts/500/users/12/**',
    ({ dispatch }) => {
      for (const id of [1, 2]) void dispatch(setMaxAsArchived({ userId: 12, exerciseId: 201 }, id));
    },
  ],
])('a change that %s does not go out in the name of the next user', async (_, path, change) => {
  const app = await startApp(ANN);
  const { service, store } = app;
  service.addRule({ method: 'PUT', path, delayMs: 15_000, lose: true });
  change(store);
  await waitFor(() => expect(service.requests()).toHaveLength(1));
  store.dispatch(endSession());
  await signIn(app, 'cole.hart@example.test');
  await pass(20_000);
  expect(service.requests()).toEqual([]);
});

test.each([
  ['the user is asked for', '/me', 0],
  ['a token has run out', '/oauth/token', 0],
  ['a gateway was overloaded', '/me', 1],
])('a 503 is maintenance if the service says so again some seconds later: %s', async (_, path, times) => {
  const { service, store } = await startApp(ANN);
  if (path === '/oauth/token') await setSecret('tokenExpiration', '0');
  service.addRule({ path, status: 503, times });
  const ask = () => authedClient.get('/me').catch(() => {});
  await until(Promise.all([ask(), ask(), ask()]));
  expect(isSignedIn(store)).toBe(true);
  await pass(6000);
  expect(isSignedIn(store)).toBe(times === 1);
  // The sign-out comes first, so that its alert stays.
  expect(store.getState().shared.ui.isMaintenanceModalVisible).toBe(times === 0);
  store.dispatch(setMaintenanceModeAlertVisibility(false));
});

test('a refusal of the old token is not told when the new one does not come', async () => {
  const { service } = await startApp(ANN);
  service.tokens({ action: 'expire' });
  service.addRule({ path: '/oauth/token', status: 500 });
  const failure = await authedClient.get('/me/accounts').catch((error) => readFailure(error));
  expect(failure).toMatchObject({ isUnanswered: true });
});

test('a 401 on a request with client credentials only is a plain failure', async () => {
  const { service, store } = await startApp();
  service.addRule({ path: '/oauth/token', status: 401, body: { error_description: 'Wrong password.' } });
  await store.dispatch(submitLogin(grant('wrong')));
  expect(store.getState().auth.ui.loginError).toMatchObject({
    status: 401,
    data: { error_description: 'Wrong password.' },
  });
  expect(service.requests()).toHaveLength(1);
});

test('ordinary storage holds no secret, in memory all stays', async () => {
  const { store, flush, restart } = await startApp(ANN);
  store.dispatch(setGoogleUser({ user: { email: 'g@example.test' }, idToken: 'secret-google' }));
  store.dispatch(setAppleUser({ user: 'a', authorizationCode: 'secret-apple' }));
  store.dispatch(setRegisteringWithGoogle(true));
  store.dispatch(authActions.setResetToken({ token: 'secret-reset' }));
  await store.dispatch(submitLogin(grant('secret-password')));
  await store.dispatch(validateToken({ token: 'secret-link' }));
  const { currentUser, googleUser } = store.getState().auth.data;
  expect(googleUser.idToken).toBe('secret-google');
  await flush();

  const saved = JSON.stringify(await AsyncStorage.multiGet(await AsyncStorage.getAllKeys()));
  const secrets = ['secret-', currentUser.sessionId, currentUser.sessionKey, 'test-secret', 'Bearer'];
  expect(secrets.filter((secret) => saved.includes(String(secret)))).toEqual([]);
  expect(saved).toContain(ANN);

  const next = await restart();
  const { data, ui } = next.store.getState().auth;
  expect(data.currentUser.email).toBe(ANN);
  // Without its token an identity is worth nothing.
  expect(data.googleUser).toEqual({});
  expect(ui).toMatchObject({ isLoginLoading: false, isRegisteringWithGoogle: false });
});

test('another organisation empties what belonged to the old one, once; what belongs to the person stays', async () => {
  const { store, service } = await startApp(ANN);
  const start = store.getState();
  store.dispatch(setDeviceToken('token'));
  await store.dispatch(getAllDeviceConnectionsForUser());
  await store.dispatch(loadChosenDay());
  await store.dispatch(fetchFeedPost('/accounts/500/feed/posts/1'));
  const before = store.getState();
  const user = { ...before.auth.data.currentUser, accountCode: 700, organizationName: 'Ostmere Club' };
  service.addRule({ path: '/me', status: 200, body: user });
  await store.dispatch(fetchMe());

  const state = store.getState();
  expect(state.auth.data.currentUser.accountCode).toBe(700);
  expect(state.shared.data).toMatchObject({ accountChanged: true, updatedOrganizationName: 'Ostmere Club' });
  expect([state.feed.data, state.workouts.data]).toEqual([start.feed.data, start.workouts.data]);
  expect([before.feed.data, before.workouts.data]).not.toEqual([start.feed.data, start.workouts.data]);
  expect(state.notifications.data).toEqual({ ...start.notifications.data, deviceToken: 'token' });
  expect(state.appleHealthKit).toBe(before.appleHealthKit);

  await store.dispatch(loadChosenDay());
  store.dispatch(changeAccountCode(false));
  expect(store.getState().workouts.data.currentWorkout).not.toBeNull();
  expect(store.getState().shared.data).toMatchObject({
    accountChanged: false,
    updatedOrganizationName: 'Ostmere Club',
  });
});

test('a user who is not registered yet gets the registration form a second later, unless he leaves', async () => {
  const { store } = await startApp();
  void store.dispatch(submitLogin(grant('training1', 'deo.marsh@example.test')));
  await waitFor(() => expect(isSignedIn(store)).toBe(true));
  expect(store.getState().auth.ui.showRegistration).toBe(false);
  await waitFor(() =>
    expect(store.getState().auth.ui).toMatchObject({ showRegistration: true, isRegisteringWithLogin: true }),
  );
  store.dispatch(submitLogoutFulfilled());
  expect(store.getState().auth.ui.showRegistration).toBe(false);
});

test.each([
  submitLogoutFulfilled(),
  cancelRegistration(),
  resetEasyJoinData(),
  authActions.submitRegistration.fulfilled({} as TokenSet),
])('after $type the next registration is not by single sign-on', async (action) => {
  const { store } = await startApp();
  store.dispatch(setRegisteringWithSSO(true));
  store.dispatch(action);
  expect(store.getState().auth.ui.isRegisteringWithSSO).toBe(false);
});

test('form text encodes as one component, blanks as %20', () => {
  expect(encode({ grant_type: 'password', username: 'Ann Lee', x: "x&y=z-_.!~*'()é" })).toBe(
    "grant_type=password&username=Ann%20Lee&x=x%26y%3Dz-_.!~*'()%C3%A9",
  );
  expect(loginClient.defaults.timeout).toBeGreaterThan(10_000);
});
