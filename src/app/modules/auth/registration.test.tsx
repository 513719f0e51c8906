import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { renderInApp, startApp, until } from '../../../../tests/unit/app';
import { reFetchGoogleUser, setAccountConfirmed, setActiveBottomSheet } from './actions';
import { passwordGrant } from './client';
import { RegisterForm } from './components/RegisterForm';
import { submitEasyJoinCode, submitEmail, validateToken } from './registration';
import { EasyJoinScreen } from './screens/EasyJoinScreen';
import { ForgotPasswordScreen } from './screens/ForgotPasswordScreen';
import { ResetPasswordScreen } from './screens/ResetPasswordScreen';
import { submitLogin } from './signIn';

const mockGoogleUser = { idToken: 'google:gia@example.test', user: { email: 'gia@example.test', givenName: 'Gia' } };
jest.mock('@/platform/googleSignIn', () => ({ signInWithGoogle: async () => mockGoogleUser }));

type App = Awaited<ReturnType<typeof startApp>>;

const button = (name: string) => screen.getByRole('button', { name });
const press = async (name: string) => act(async () => void fireEvent.press(button(name)));
const type = async (label: string, text: string) =>
  act(async () => {
    fireEvent.changeText(screen.getByLabelText(label), text);
    fireEvent(screen.getByLabelText(label), 'blur');
  });
const typed = (label: string) => screen.getByLabelText(label, { includeHiddenElements: true }).props.value;
const sent = ({ service }: App, path: string) =>
  service.requests().flatMap((request) => (request.path === path ? [JSON.parse(request.body)] : []));

describe('a Dora-Vida code', () => {
  test('goes out whole and as typed, once; a refusal leaves it in place', async () => {
    const app = await startApp();
    renderInApp(<EasyJoinScreen />, app.store);
    await type('Code 1', 'tarn');
    await type('Code 2', '2024');
    await press('Submit');
    expect(app.service.requests()).toEqual([]);

    await type('Password', 'a&b=#');
    fireEvent.press(button('Submit'));
    fireEvent.press(button('Submit'));
    const refusal = 'The submitted Dora-Vida code or password is invalid. Please try again.';
    await screen.findByText(refusal);
    expect(app.service.requests().map(({ query }) => query)).toEqual([
      'easyJoinCode=tarn2024&easyJoinPassword=a%26b%3D%23',
    ]);
    await press('OK');
    expect(['Code 1', 'Code 2', 'Password'].map(typed)).toEqual(['tarn', '2024', 'a&b=#']);

    app.service.addRule({ path: '/easy-joins', status: 200, body: { message: 'No such code' } });
    await press('Submit');
    await screen.findByText(refusal);
  });
});

test.each([
  {
    form: 'a code',
    Screen: EasyJoinScreen,
    ask: submitEasyJoinCode({ easyJoinCode: 'TARN2024', easyJoinPassword: 'join500' }),
  },
  { form: 'an address', Screen: ForgotPasswordScreen, ask: submitEmail({ email: 'ann.lee@example.test' }) },
])('an answer about $form that comes after its sheet has closed counts no more', async ({ Screen, ask }) => {
  const { service, store } = await startApp();
  const before = store.getState().auth;
  const { unmount } = renderInApp(<Screen />, store);
  service.addRule({ path: '/**', delayMs: 10_000 });
  let answered: unknown;
  act(() => {
    answered = store.dispatch(ask);
  });
  expect(store.getState().auth).not.toEqual(before);
  unmount();
  await until(answered);
  expect(store.getState().auth).toEqual(before);
});

describe('a forgotten password', () => {
  test('the address is checked first, and sent without the blanks around it', async () => {
    const app = await startApp();
    renderInApp(<ForgotPasswordScreen />, app.store);
    await press('Submit');
    await screen.findByText('Email Required');
    await type('Email', 'ann.lee');
    await screen.findByText('Invalid Email Address');
    expect(button('Submit')).toBeDisabled();

    await type('Email', ' nobody@example.test ');
    fireEvent.press(button('Submit'));
    fireEvent.press(button('Submit'));
    await screen.findByText('Please use a valid email address and try again');
    await press('OK');
    expect(typed('Email')).toBe(' nobody@example.test ');

    await type('Email', 'ann.lee@example.test');
    await press('Submit');
    await screen.findByText('Success!');
    expect(sent(app, '/public/forgot-password')).toEqual([
      { email: 'nobody@example.test' },
      { email: 'ann.lee@example.test' },
    ]);
    await press('Done');
    expect(app.store.getState().auth.ui.emailSent).toBe(false);
  });
});

describe('a link for a new password', () => {
  async function openLink(token: string, rule: { drop?: true } = {}) {
    const app = await startApp();
    await app.store.dispatch(submitEmail({ email: 'ann.lee@example.test' }));
    app.service.addRule({ path: '/public/validate-reset-token', delayMs: 10_000, ...rule });
    app.store.dispatch(setActiveBottomSheet('resetPassword'));
    void app.store.dispatch(validateToken({ token }));
    renderInApp(<ResetPasswordScreen />, app.store);
    return app;
  }

  test('sets two equal passwords once it is accepted, and signs in', async () => {
    const app = await openLink('reset-12');
    expect(button('Submit')).toBeDisabled();
    await waitFor(() => expect(button('Submit')).toBeEnabled());
    await press('Submit');
    await screen.findByText('Password Required');
    await screen.findByText('Confirm Password Required');

    await type('New Password', 'пароль 1');
    await screen.findByText('Passwords Must Match');
    expect(button('Submit')).toBeDisabled();
    await type('Confirm Password', 'пароль 1');
    fireEvent.press(button('Submit'));
    fireEvent.press(button('Submit'));
    await waitFor(() => expect(app.store.getState().auth.data.currentUser.email).toBe('ann.lee@example.test'));
    expect(sent(app, '/public/reset-password')).toEqual([{ password: 'пароль 1', token: 'reset-12' }]);
    expect(app.store.getState().auth.ui.activeBottomSheet).toBe('');
  });

  test.each([
    { path: '/me', drop: true as const },
    { path: '/public/reset-password', lose: true as const },
  ])('says that the password is set, but for %j', async (rule) => {
    const app = await openLink('reset-12');
    app.service.addRule(rule);
    await waitFor(() => expect(button('Submit')).toBeEnabled());
    await type('New Password', 'secret 2');
    await type('Confirm Password', 'secret 2');
    await press('Submit');
    await screen.findByText('Your password has been changed. Please sign in.');
    expect(app.store.getState().auth.ui).toMatchObject({ activeBottomSheet: '', isUserLoading: false });
    await press('OK');
  });

  test.each([
    { what: 'is refused', token: 'reset-0', rule: {}, text: 'Invalid token, please try again' },
    { what: 'gets no answer', token: 'reset-12', rule: { drop: true as const }, text: /^There was no answer/ },
  ])('that $what says so and closes the sheet', async ({ token, rule, text }) => {
    const app = await openLink(token, rule);
    await screen.findByText(text);
    await press('OK');
    expect(app.store.getState().auth.ui).toMatchObject({ activeBottomSheet: '', validateError: null });
  });
});

describe('the registration form', () => {
  /** As after a code that was accepted and confirmed. */
  async function openForm() {
    const app = await startApp();
    await app.store.dispatch(submitEasyJoinCode({ easyJoinCode: 'TARN2024', easyJoinPassword: 'join500' }));
    app.store.dispatch(setAccountConfirmed());
    renderInApp(<RegisterForm />, app.store);
    await screen.findByLabelText('First Name');
    return app;
  }

  async function fillIn(email = 'zoe@example.test') {
    await type('First Name', '佐藤');
    await type('Last Name', 'Ó Súilleabháin');
    await type('Email', ` ${email} `);
    await type('Password', 'secret 1');
    await act(async () => void fireEvent.press(screen.getByRole('checkbox')));
  }

  test('creates one account, with what was chosen, and signs in', async () => {
    const app = await openForm();
    expect(button('Submit')).toBeDisabled();
    await fillIn();
    await press('Country: United States +1');
    fireEvent.changeText(await screen.findByLabelText('Search'), 'réun');
    fireEvent.press(screen.getByText('Reunion +262'));
    fireEvent.press(await screen.findByRole('button', { name: 'Select Gender' }));
    fireEvent.press(await screen.findByText('Female'));
    await screen.findByRole('button', { name: 'Gender: Female' });

    fireEvent.press(button('Submit'));
    fireEvent.press(button('Submit'));
    await waitFor(() => expect(app.store.getState().auth.data.currentUser.email).toBe('zoe@example.test'));
    expect(sent(app, '/register')).toEqual([
      expect.objectContaining({
        firstName: '佐藤',
        lastName: 'Ó Súilleabháin',
        emailAddress: 'zoe@example.test',
        password: 'secret 1',
        countryCode: 'RE',
        mobileNumber: 0,
        gender: 2,
        acceptAgreement: true,
        easyJoinId: 31,
      }),
    ]);
  });

  test.each([
    { ending: 'a refusal', email: 'ann.lee@example.test', text: 'This email address is already in use.' },
    {
      ending: 'no answer',
      drop: true as const,
      text: 'There was no answer. Please check your connection and try again.',
    },
    { ending: 'a fault without a reason', status: 500, text: 'Something went wrong, please try again' },
  ])('after $ending it says so and keeps what was typed', async ({ email, text, drop, status }) => {
    const { service } = await openForm();
    if (drop || status) service.addRule({ path: '/register', drop, status, delayMs: 10_000 });
    await fillIn(email);
    await press('Submit');
    expect(button('Submit')).toBeDisabled();
    await screen.findByText(text);
    await press('OK');
    expect(typed('First Name')).toBe('佐藤');
    expect(button('Submit')).toBeEnabled();
  });

  const acceptAgreement = () => act(async () => void fireEvent.press(screen.getByRole('checkbox')));

  test.each([
    { who: 'with a password', email: 'zoe@example.test', look: '/oauth/token', open: openForm, fill: () => fillIn() },
    {
      who: 'with a Google account',
      email: 'gia@example.test',
      look: '/oauth/token',
      open: openForm,
      fill: async () => {
        await press('Sign up with Google');
        await screen.findByText('Connected with Google Sign On');
        await type('Last Name', 'Gold');
        await acceptAgreement();
      },
    },
    {
      who: 'who was signed in already',
      email: 'deo.marsh@example.test',
      look: '/me',
      open: async () => {
        const app = await startApp();
        void app.store.dispatch(submitLogin(passwordGrant('deo.marsh@example.test', 'training1')));
        renderInApp(<RegisterForm />, app.store);
        await screen.findByLabelText('First Name');
        return app;
      },
      fill: async () => {
        await type('Password', 'training1');
        await acceptAgreement();
      },
    },
  ])('counts for a user $who when only its answer was lost: a second try would be refused', async (user) => {
    const app = await user.open();
    await user.fill();
    // At first nobody can look for it.
    for (const rule of [
      { path: '/register', lose: true as const },
      { path: user.look, drop: true as const },
    ]) {
      app.service.addRule(rule);
    }
    await press('Submit');
    await screen.findByText('There was no answer. Please check your connection and try again.');
    await press('OK');
    await press('Submit');
    await waitFor(() =>
      expect(app.store.getState().auth.data.currentUser).toMatchObject({ email: user.email, isRegistered: true }),
    );
    expect(sent(app, '/register')).toHaveLength(1);
  });

  test('closed while it waits, it signs nobody in', async () => {
    const app = await openForm();
    app.service.addRule({ path: '/register', delayMs: 10_000 });
    await fillIn();
    await press('Submit');
    await press('Close');
    await waitFor(() => expect(app.service.requests().at(-1)?.status).toBe(200));
    await act(async () => jest.advanceTimersByTime(5000));
    expect(app.store.getState().auth.ui.isRegistrationLoading).toBe(false);
    expect(app.service.requests().at(-1)?.path).toBe('/register');
  });

  test('whose new user can not be loaded sends him to the sign-in', async () => {
    const app = await openForm();
    app.service.addRule({ path: '/me', drop: true });
    await fillIn();
    await press('Submit');
    await screen.findByText('Your account has been created. Please sign in.');
    await press('OK');
    expect(app.store.getState().auth.ui.showRegistration).toBe(false);
  });

  test('with a Google account it starts anew and asks for no password', async () => {
    const app = await openForm();
    await fillIn();
    await press('Sign up with Google');
    await screen.findByText('Connected with Google Sign On');
    expect([typed('First Name'), typed('Last Name'), typed('Email')]).toEqual(['Gia', '', 'gia@example.test']);
    expect(screen.queryByLabelText('Password')).toBeNull();
    expect(button('Submit')).toBeDisabled();

    await press('Disconnect');
    expect(typed('First Name')).toBe('');
    expect(app.store.getState().auth.data.googleUser).toEqual({});

    act(() => void app.store.dispatch(reFetchGoogleUser()));
    await screen.findByText('Connected with Google Sign On');
  });
});
