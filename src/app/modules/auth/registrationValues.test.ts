import { countryDialCodes } from '@/shared/ui/fields/countryDialCodes';
import { stateRestored } from '@/store/sharedActions';

import { type AuthState, authReducer } from './reducer';
import { registrationValues } from './registrationValues';

const google = { idToken: 'g-token', user: { email: 'g@example.test', givenName: 'Gia', familyName: 'Roe' } };
const apple = { user: 'a1', authorizationCode: 'a-code', email: 'a@example.test', fullName: { givenName: 'Ada' } };
const halfMade = {
  id: 9,
  accountCode: 500,
  organizationSsoId: 4,
  first: 'Deo',
  last: 'Marsh',
  email: 'd@example.test',
};
const byCode = { data: { easyJoinData: { easyJoinId: 31 } }, ui: { isRegisteringWithEasyJoin: true } };

type Held = { data?: Partial<AuthState['data']>; ui?: Partial<AuthState['ui']> };

const valuesOf = ({ data, ui }: Held) => {
  const start = authReducer(undefined, stateRestored({ actionQueue: [] }));
  return registrationValues({ data: { ...start.data, ...data }, ui: { ...start.ui, ...ui } });
};

const newcomer = {
  firstName: '',
  lastName: '',
  emailAddress: '',
  password: '',
  confirmPassword: '',
  countryCode: 'US',
  mobileNumber: 0,
  gender: 0,
  birth: '',
  gradYear: 0,
  resellerSlug: '',
  acceptAgreement: false,
  authenticationMethod: 'PASSWORD',
  registrationType: 'EXISTING_ORGANIZATION',
  accountCode: 0,
  userId: 0,
  easyJoinId: 31,
  organizationSsoId: null,
  appleCode: '',
  client_id: 'test-client',
  client_secret: 'test-secret',
};
const deo = { firstName: 'Deo', lastName: 'Marsh', emailAddress: 'd@example.test' };
const completing = { ...deo, registrationType: 'COMPLETE_REGISTRATION', accountCode: 500, userId: 9, easyJoinId: 0 };

test.each<{ way: string; held: Held; expected: object }>([
  { way: 'a code', held: byCode, expected: {} },
  {
    way: 'a sign-in, after a code that was not used',
    held: { data: { ...byCode.data, currentUser: halfMade }, ui: { isRegisteringWithLogin: true } },
    expected: completing,
  },
  {
    way: 'single sign-on',
    held: { data: { currentUser: halfMade }, ui: { isRegisteringWithSSO: true } },
    expected: { ...completing, authenticationMethod: 'SSO', organizationSsoId: 4 },
  },
  {
    way: 'single sign-on, disconnected in the form',
    held: { data: { currentUser: halfMade }, ui: { isRegisteringWithSSO: false } },
    expected: { ...deo, easyJoinId: 0 },
  },
  {
    way: 'Google and a code',
    held: { data: { ...byCode.data, googleUser: google }, ui: { ...byCode.ui, isRegisteringWithGoogle: true } },
    expected: {
      authenticationMethod: 'GOOGLE',
      firstName: 'Gia',
      lastName: 'Roe',
      emailAddress: 'g@example.test',
      googleToken: 'g-token',
    },
  },
  {
    way: 'a code, with a Google account from an earlier try to sign in',
    held: { data: { ...byCode.data, googleUser: google }, ui: byCode.ui },
    expected: { googleToken: 'g-token' },
  },
  {
    way: 'Apple and a sign-in',
    held: {
      data: { appleUser: apple, currentUser: halfMade },
      ui: { isRegisteringWithApple: true, isRegisteringWithLogin: true },
    },
    expected: {
      ...completing,
      authenticationMethod: 'APPLE',
      firstName: 'Ada',
      lastName: '',
      emailAddress: 'a@example.test',
      appleCode: 'a-code',
    },
  },
  {
    way: 'Apple, which tells a name once only',
    held: {
      data: { ...byCode.data, appleUser: { user: 'a1', authorizationCode: 'a-code', email: null, fullName: null } },
      ui: { ...byCode.ui, isRegisteringWithApple: true },
    },
    expected: { authenticationMethod: 'APPLE', appleCode: 'a-code' },
  },
])('by $way', ({ held, expected }) => {
  expect(valuesOf(held)).toEqual({ ...newcomer, ...expected });
});

test('every country once, by name', () => {
  const names = countryDialCodes.map(({ label }) => label);
  expect(names).toHaveLength(245);
  expect(names).toEqual([...names].sort((a, b) => a.localeCompare(b)));
  expect(new Set(countryDialCodes.map(({ value }) => value)).size).toBe(245);
});
