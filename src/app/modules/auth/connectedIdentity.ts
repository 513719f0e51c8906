import { signInWithApple } from '@/platform/appleSignIn';
import { signInWithGoogle } from '@/platform/googleSignIn';
import type { AppThunk } from '@/store/serverOperation';

import { setAppleUser, setGoogleUser, setRegisteringWithApple, setRegisteringWithGoogle } from './actions';

/** Fills the open registration form with the person's Google account. */
export const connectGoogle = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const user = await signInWithGoogle();
  if (!user || !getState().auth.ui.showRegistration) return;
  dispatch(setGoogleUser(user));
  dispatch(setRegisteringWithGoogle(true));
};

export const connectApple = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const user = await signInWithApple();
  if (!user || !getState().auth.ui.showRegistration) return;
  dispatch(setAppleUser(user));
  dispatch(setRegisteringWithApple(true));
};

export const disconnectIdentity = (): AppThunk => (dispatch) => {
  dispatch(setAppleUser({}));
  dispatch(setRegisteringWithApple(false));
  dispatch(setGoogleUser({}));
  dispatch(setRegisteringWithGoogle(false));
};
