import '@/shared/ui/sheets/OpenSheet';
import './components/ConfirmAccount';
import './screens/EasyJoinScreen';
import './screens/ForgotPasswordScreen';
import './screens/LoginScreen';
import './screens/ResetPasswordScreen';

import { GoogleSignin } from '@react-native-google-signin/google-signin';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import * as SecureStore from 'expo-secure-store';
import { openAuthSessionAsync } from 'expo-web-browser';
import { BackHandler, Linking } from 'react-native';

import { resetClient } from '@/platform/http';
import { getSecret } from '@/platform/secrets';
import { forgetLaunchLink } from '@/shared/navigation/launchLink';
import { connectionChange } from '@/store/sharedActions';

import { renderInApp, startApp, until } from '../../../../tests/unit/app';
import { pressBack } from '../../../../tests/unit/pressBack';
import { setActiveBottomSheet } from './actions';
import { LoginStack } from './LoginStack';

jest.mock('expo-web-browser', () => ({
  openAuthSessionAsync: jest.fn(),
  dismissAuthSession: jest.fn(),
  dismissBrowser: jest.fn(),
}));
jest.mock('@react-native-google-signin/google-signin', () => ({
  GoogleSignin: { configure: jest.fn(), hasPlayServices: jest.fn(), signIn: jest.fn(), signOut: jest.fn() },
}));

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const field = (name: string) => screen.getByPlaceholderText(name);
const shows = (text: string) => screen.queryByText(text) !== null;

/** By Android's back button, as by pulling it down. */
async function closeSheet(title: string) {
  pressBack();
  await waitFor(() => expect(shows(title)).toBe(false));
}
beforeEach(() => void jest.spyOn(BackHandler, 'addEventListener'));

async function open(restored?: Awaited<ReturnType<typeof startApp>>) {
  const app = restored ?? (await startApp());
  const view = renderInApp(<LoginStack />, app.store);
  const sent = (path: string) => app.service.requests().filter((request) => request.path.includes(path));
  const user = () => app.store.getState().auth.data.currentUser;
  return { ...app, ...view, sent, user, ui: () => app.store.getState().auth.ui };
}

async function enterAddress(email: string) {
  press('Login');
  fireEvent.changeText(await screen.findByPlaceholderText('Email'), email);
  press('Next');
}

const google = (email: string) => ({
  type: 'success',
  data: { user: { email, givenName: null, familyName: null }, idToken: `google:${email}` },
});

test.each([400, 401])('a password refused with %i is told, and the right one signs in, once', async (status) => {
  const { service, sent, user } = await open();
  await enterAddress(' ann.lee@example.test ');
  fireEvent.changeText(await screen.findByPlaceholderText('Password'), 'training1');
  expect(field('Email').props.value).toBe('ann.lee@example.test');

  service.addRule({ path: '/oauth/token', status });
  press('Sign in');
  await screen.findByText('Email address or password is incorrect. Please try again.');
  press('OK');
  expect(field('Password').props.value).toBe('training1');

  press('Sign in');
  press('Sign in');
  await waitFor(() => expect(user().email).toBe('ann.lee@example.test'));
  expect(shows('Sign In')).toBe(false);
  expect(sent('/oauth/token').map((request) => request.status)).toEqual([status, 200]);
  expect(sent('/sso').map(({ path }) => path)).toEqual(['/users/ann.lee%40example.test/sso']);
});

const noAnswer = 'There was no answer. Please check your connection and try again.';
const wentWrong = 'Something went wrong, please try again';

test.each([
  { answer: { status: 429 }, text: noAnswer },
  { answer: { status: 502 }, text: noAnswer },
  { answer: { status: 500 }, text: wentWrong },
  { answer: { drop: true as const }, text: noAnswer },
  { answer: { status: 200, body: '<html>Welcome to this network</html>' }, text: noAnswer },
  { answer: { status: 200, body: { refresh_token: 'a' } }, text: noAnswer },
])('$answer says nothing about the password or the Google account', async ({ answer, text }) => {
  const { service, ui } = await open();
  await enterAddress('ann.lee@example.test');
  fireEvent.changeText(await screen.findByPlaceholderText('Password'), 'training1');
  service.addRule({ path: '/oauth/token', ...answer, times: 2 });
  press('Sign in');
  await screen.findByText(text);
  press('OK');

  jest.mocked(GoogleSignin.signIn).mockResolvedValueOnce(google('ann.lee@example.test') as never);
  press('Sign in with Google');
  await screen.findByText(text);
  press('OK');
  expect(ui()).toMatchObject({ activeBottomSheet: 'login', loginError: null, googleError: null });
});

test('a sheet that is closed while the next one is on its way stays closed', async () => {
  const { ui } = await open();
  press('Login');
  await screen.findByPlaceholderText('Email');
  press('Forgot Password');
  await closeSheet('Sign In');
  await act(() => jest.advanceTimersByTimeAsync(2000));
  expect(ui().activeBottomSheet).toBe('');
});

test('tokens that the phone can not keep sign nobody in, and say so', async () => {
  const { user } = await open();
  await enterAddress('ann.lee@example.test');
  fireEvent.changeText(await screen.findByPlaceholderText('Password'), 'training1');
  jest.spyOn(SecureStore, 'setItemAsync').mockRejectedValueOnce(new Error('Storage is full'));
  const log = jest.spyOn(console, 'error').mockImplementation();
  press('Sign in');
  await screen.findByText(wentWrong);
  press('OK');
  expect(log).toHaveBeenCalledTimes(1);
  log.mockRestore();
  press('Sign in');
  await waitFor(() => expect(user().email).toBe('ann.lee@example.test'));
});

test('maintenance says nothing else than that', async () => {
  const { service, store, ui } = await open();
  await enterAddress('ann.lee@example.test');
  fireEvent.changeText(await screen.findByPlaceholderText('Password'), 'training1');
  service.addRule({ path: '/oauth/token', status: 503 });
  press('Sign in');
  await waitFor(() => expect(store.getState().shared.ui.isMaintenanceModalVisible).toBe(true));
  await waitFor(() => expect(shows('Sign In')).toBe(false));
  expect(screen.queryByRole('button', { name: 'OK' })).toBeNull();
  expect(ui()).toMatchObject({ isLoginLoading: false, loginError: null });
});

test.each([{ drop: true as const }, { status: 401 }])(
  'an account that can not be loaded, by %j, is told; the next try counts, even if the network is not known to be back',
  async (answer) => {
    const { service, store, user } = await open();
    const signIn = async () => {
      await enterAddress('ann.lee@example.test');
      fireEvent.changeText(await screen.findByPlaceholderText('Password'), 'training1');
      press('Sign in');
    };
    service.addRule({ path: '/me', ...answer, times: 0 });
    await signIn();
    await screen.findByText('Your account could not be loaded. Please sign in again.');
    press('OK');
    service.clearRules();

    act(() => void store.dispatch(connectionChange(false)));
    await signIn();
    await waitFor(() => expect(user().email).toBe('ann.lee@example.test'));
    await waitFor(() => expect(store.getState().auth.data.userAccounts).toHaveLength(2));
  },
);

test('a malformed address and an empty password keep "Sign in" disabled', async () => {
  await open();
  await enterAddress('ann');
  const password = await screen.findByPlaceholderText('Password');
  expect(await screen.findByText('Invalid Email Address')).toBeTruthy();
  fireEvent.changeText(password, 'training1');
  expect(screen.getByRole('button', { name: 'Sign in' })).toBeDisabled();

  fireEvent.changeText(field('Email'), 'ann.lee@example.test');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Sign in' })).toBeEnabled());
  fireEvent.changeText(password, '');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Sign in' })).toBeDisabled());
});

test('a sheet closed during the look-up of an address knows nothing of it when it opens again', async () => {
  const { service, store } = await open();
  service.addRule({ path: '/users/*/sso', delayMs: 10_000 });
  await enterAddress('eva.stone@example.test');
  expect(screen.getByRole('button', { name: 'Next' })).toBeBusy();

  act(() => void store.dispatch(setActiveBottomSheet('')));
  await waitFor(() => expect(shows('Sign In')).toBe(false));
  await enterAddress('ann.lee@example.test');
  await screen.findByPlaceholderText('Password');
  await act(() => jest.advanceTimersByTimeAsync(15_000));
  expect(shows('Sign in with Tarnwick ID')).toBe(false);
});

describe('single sign-on', () => {
  async function signOn(email = 'eva.stone@example.test') {
    const app = await open();
    const found = { ssoId: 'tarnwick', loginName: 'Tarnwick ID' };
    app.service.addRule({ path: '/users/*/sso', status: 200, body: found });
    await enterAddress(email);
    await screen.findByText('Sign in with Tarnwick ID');
    const getLink = async () => {
      const { headers } = await fetch(`${app.service.url}login/sso/tarnwick`, { redirect: 'manual' });
      return headers.get('location') ?? '';
    };
    return { ...app, getLink, link: await getLink() };
  }

  test('signs in with the token that the browser returns, even if that opens at the second try only', async () => {
    const { link, user } = await signOn('Eva.Stone@example.test');
    jest.mocked(openAuthSessionAsync).mockRejectedValueOnce(new Error('Another browser is open'));
    jest.mocked(openAuthSessionAsync).mockResolvedValueOnce({ type: 'success', url: link });
    press('Sign in with Tarnwick ID');
    await waitFor(() => expect(user().email).toBe('eva.stone@example.test'));
  });

  test('goes on if Android has ended the app behind the browser', async () => {
    const { link, restart, unmount } = await signOn();
    jest.mocked(openAuthSessionAsync).mockReturnValueOnce(new Promise(() => {}));
    press('Sign in with Tarnwick ID');
    unmount();
    forgetLaunchLink();
    jest.spyOn(Linking, 'getInitialURL').mockResolvedValueOnce(link);
    const { user } = await open(await restart());
    await waitFor(() => expect(user().email).toBe('eva.stone@example.test'));
  });

  test('asks first if the provider knows another user, and keeps nothing of him without a yes', async () => {
    const { link, getLink, sent, user } = await signOn();
    fireEvent.changeText(field('Email'), 'ann.lee@example.test');
    jest.mocked(openAuthSessionAsync).mockResolvedValueOnce({ type: 'success', url: link });
    press('Sign in with Tarnwick ID');
    await screen.findByText('Continue as Eva Stone?');
    expect(await getSecret('accessToken')).toBeNull();
    press('Cancel');
    await waitFor(() => expect(screen.getByRole('button', { name: 'Sign in with Tarnwick ID' })).toBeEnabled());
    await act(() => jest.advanceTimersByTimeAsync(2000));
    expect([await getSecret('accessToken'), user()]).toEqual([null, {}]);

    jest.mocked(openAuthSessionAsync).mockResolvedValueOnce({ type: 'success', url: await getLink() });
    press('Sign in with Tarnwick ID');
    await screen.findByText('Continue as Eva Stone?');
    press('Continue');
    await waitFor(() => expect(user().email).toBe('eva.stone@example.test'));
    expect(sent('/oauth/token')).toHaveLength(2);
  });

  test('asks whoever has entered no address, and still finds the provider of the last one', async () => {
    const { link, restart, unmount } = await signOn();
    unmount();
    await open(await restart());
    jest.mocked(openAuthSessionAsync).mockResolvedValueOnce({ type: 'success', url: link });
    fireEvent.press(await screen.findByRole('button', { name: 'Sign in with Tarnwick ID' }));
    await screen.findByText('This is the account of eva.stone@example.test.');
    press('Cancel');
  });

  test.each([
    { type: 'cancel' as never },
    { type: 'success' as const, url: 'pelidor://feed' },
    { type: 'success' as const, url: 'other://ssoLogin/token' },
  ])('nobody is signed in by %j', async (result) => {
    const { sent } = await signOn();
    jest.mocked(openAuthSessionAsync).mockResolvedValueOnce(result);
    press('Sign in with Tarnwick ID');
    await screen.findByText('Sign in with Tarnwick ID');
    expect(sent('/oauth/token')).toEqual([]);
  });

  test('signs nobody in when the sheet is closed before the answer', async () => {
    const { link, service, sent, ui } = await signOn();
    service.addRule({ path: '/oauth/token', delayMs: 10_000 });
    jest.mocked(openAuthSessionAsync).mockResolvedValueOnce({ type: 'success', url: link });
    press('Sign in with Tarnwick ID');
    await waitFor(() => expect(sent('/oauth/token')).toHaveLength(1));
    await closeSheet('Sign In');
    await waitFor(() => expect(sent('/oauth/token')[0]?.status).toBe(200));
    await until(fetch(service.url));
    expect(ui().successfulLogin).toBeNull();
  });

  test('a refused token is told, and the address is asked for again', async () => {
    const { sent } = await signOn();
    jest.mocked(openAuthSessionAsync).mockResolvedValueOnce({ type: 'success', url: 'pelidor://ssoLogin/old' });
    press('Sign in with Tarnwick ID');
    await screen.findByText('Login with Single Sign On failed. Please try again.');
    press('OK');
    expect(field('Email').props.value).toBe('eva.stone@example.test');
    press('Next');
    await screen.findByText('Sign in with Tarnwick ID');
    expect(sent('/oauth/token')).toHaveLength(1);
  });
});

describe('Google', () => {
  test('a cancelled dialog changes nothing', async () => {
    const { store } = await open();
    press('Login');
    await screen.findByText('Sign in with Google');
    const before = store.getState();
    jest.mocked(GoogleSignin.signIn).mockResolvedValueOnce({ type: 'cancelled', data: null });
    press('Sign in with Google');
    await act(() => jest.advanceTimersByTimeAsync(2000));
    expect(store.getState()).toBe(before);
  });

  test('who has no account may register with a code, and try another one, as often as he likes', async () => {
    const { ui } = await open();
    const register = async () => {
      press('Login');
      jest.mocked(GoogleSignin.signIn).mockResolvedValueOnce(google('new@example.test') as never);
      fireEvent.press(await screen.findByRole('button', { name: 'Sign in with Google' }));
      await screen.findByText(
        'No account found. Would you like to register with this Google Account using an Dora Vida Code?',
      );
      press('Register');
      await screen.findByPlaceholderText('Code 1');
    };
    const enterCode = async () => {
      fireEvent.changeText(await screen.findByPlaceholderText('Code 1'), 'TARN');
      fireEvent.changeText(field('Code 2'), '2024');
      fireEvent.changeText(field('Password'), 'join500');
      press('Submit');
      await screen.findByText('Tarnwick Athletics');
    };

    await register();
    await closeSheet('Register with Dora Vida Code');
    await register();
    await enterCode();
    press('Try a Different Code');
    await enterCode();
    press('Try a Different Code');
    await enterCode();
    expect(ui()).toMatchObject({ isRegisteringWithGoogle: true, googleError: null });

    await closeSheet('Tarnwick Athletics');
    expect(ui()).toMatchObject({ isRegisteringWithEasyJoin: false, activeBottomSheet: '' });
  });
});

test('an open sheet is there again after a restart, and stays', async () => {
  const app = await open();
  press('Dora-Vida');
  await screen.findByPlaceholderText('Code 1');
  app.unmount();

  await open(await app.restart());
  await screen.findByPlaceholderText('Code 1');
  await act(() => jest.advanceTimersByTimeAsync(3000));
  expect(field('Code 1')).toBeTruthy();
});

test('a link for a new password takes the place of the open sheet, and does not come back after a restart', async () => {
  const listen = jest.spyOn(Linking, 'addEventListener');
  const app = await open();
  const openLink = (url: string) =>
    act(() => {
      for (const [, handle] of listen.mock.calls) handle({ url });
    });
  await resetClient.post('/public/forgot-password', { email: 'ann.lee@example.test' });
  press('Login');
  await screen.findByPlaceholderText('Email');

  openLink('pelidor://feed');
  openLink('pelidor://reset-password');
  openLink('other://reset-password/reset-12');
  expect(field('Email')).toBeTruthy();
  openLink('pelidor://reset-password/reset-12');
  await screen.findByPlaceholderText('New Password');
  await waitFor(() => expect(app.store.getState().auth.data.resetToken).toEqual({ token: 'reset-12' }));
  expect(app.sent('/public/validate-reset-token')).toHaveLength(1);
  app.unmount();

  await open(await app.restart());
  await act(() => jest.advanceTimersByTimeAsync(3000));
  expect(screen.queryByPlaceholderText('New Password')).toBeNull();
});
