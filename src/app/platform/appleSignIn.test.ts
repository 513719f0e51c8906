import { signInWithApple } from './appleSignIn';

const noName = { givenName: null, familyName: null };
const ann = { user: 'a1', email: 'ann@example.test', fullName: { givenName: 'Ann', familyName: 'Lee' } };

// As Apple: an account's name and address come with its first sign-in only.
const mockApple = { answer: {}, codes: 0 };
jest.mock('expo-apple-authentication', () => ({
  AppleAuthenticationScope: {},
  AppleAuthenticationCredentialState: { AUTHORIZED: 1 },
  signInAsync: async () => ({ ...mockApple.answer, authorizationCode: `code ${++mockApple.codes}` }),
  getCredentialStateAsync: async () => 1,
}));

test('an account keeps the name and the address that Apple gave the first time, and gives them to no other', async () => {
  mockApple.answer = ann;
  expect(await signInWithApple()).toEqual({ ...ann, authorizationCode: 'code 1' });
  mockApple.answer = { user: 'a1', email: null, fullName: noName };
  for (const authorizationCode of ['code 2', 'code 3'])
    expect(await signInWithApple()).toEqual({ ...ann, authorizationCode });
  mockApple.answer = { user: 'b2', email: null, fullName: noName };
  expect(await signInWithApple()).toMatchObject({ user: 'b2', email: null, fullName: null });
});
