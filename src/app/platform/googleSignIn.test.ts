import { signInWithGoogle } from './googleSignIn';

// As on Android: it keeps its account until it is told to sign out, and asks only when it has none.
const mockGoogle = { account: null as object | null, chosen: { user: { email: 'ann@example.test' } } };
jest.mock('@react-native-google-signin/google-signin', () => ({
  statusCodes: {},
  GoogleSignin: {
    configure() {},
    hasPlayServices: async () => true,
    signIn: async () => {
      mockGoogle.account ??= mockGoogle.chosen;
      return { type: 'success', data: mockGoogle.account };
    },
    signOut: async () => {
      mockGoogle.account = null;
    },
  },
}));

test('the next person on the same phone chooses an account again', async () => {
  expect(await signInWithGoogle()).toEqual({ user: { email: 'ann@example.test' } });
  mockGoogle.chosen = { user: { email: 'ben@example.test' } };
  expect(await signInWithGoogle()).toEqual({ user: { email: 'ben@example.test' } });
});
