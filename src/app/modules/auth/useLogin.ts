import { useAppDispatch, useAppSelector } from '@/store/hooks';

import {
  type AppleUser,
  clearEmailError,
  clearEmailSent,
  clearLoginError,
  clearResetError,
  clearTokenError,
  type GoogleUser,
  reFetchAppleUser,
  reFetchGoogleUser,
  restartEasyJoinRegistration,
  setAppleUser,
  setGoogleUser,
  setRegisteringWithApple,
  setRegisteringWithGoogle,
} from './actions';
import { clearRegistration, submitLogout } from './operations';
import { resetPassword, submitEmail, validateToken } from './registration';
import { checkSSO, submitAppleAuth, submitGoogleAuth, submitLogin, submitLoginSSO } from './signIn';

/** The calls of the signed-out screens. A `form` is an encoded grant. */
export function useLogin() {
  const dispatch = useAppDispatch();
  return {
    isSSOCheckLoading: useAppSelector((state) => state.auth.ui.isSSOCheckLoading),
    isSSOLoginLoading: useAppSelector((state) => state.auth.ui.isSSOLoginLoading),
    ssoLoginError: useAppSelector((state) => state.auth.ui.ssoLoginError),

    handleLogin: (form: string) => dispatch(submitLogin(form)),
    handleLogout: () => dispatch(submitLogout()),
    handleCheckSSO: (email: string) => dispatch(checkSSO(email)),
    handleSubmitLoginSSO: (form: string) => dispatch(submitLoginSSO(form)),
    handleGoogleLogin: (form: string) => dispatch(submitGoogleAuth(form)),
    handleAppleLogin: (form: string) => dispatch(submitAppleAuth(form)),
    handleClearLoginError: () => dispatch(clearLoginError()),

    handleSetGoogleUser: (user: GoogleUser) => dispatch(setGoogleUser(user)),
    handleSetAppleUser: (user: AppleUser) => dispatch(setAppleUser(user)),
    handleSetRegisteringWithGoogle: (isRegistering: boolean) => dispatch(setRegisteringWithGoogle(isRegistering)),
    handleSetRegisteringWithApple: (isRegistering: boolean) => dispatch(setRegisteringWithApple(isRegistering)),
    handleReFetchGoogleUser: () => dispatch(reFetchGoogleUser()),
    handleReFetchAppleUser: () => dispatch(reFetchAppleUser()),
    handleRestartEasyJoinRegistration: () => dispatch(restartEasyJoinRegistration()),
    handleClearRegistration: () => dispatch(clearRegistration()),

    handleEmailSubmit: (form: Parameters<typeof submitEmail>[0]) => dispatch(submitEmail(form)),
    handleClearEmailError: () => dispatch(clearEmailError()),
    handleClearEmailSent: () => dispatch(clearEmailSent()),
    handleResetPassword: (form: Parameters<typeof resetPassword>[0]) => dispatch(resetPassword(form)),
    handleClearResetError: () => dispatch(clearResetError()),
    handleTokenValidation: (link: Parameters<typeof validateToken>[0]) => dispatch(validateToken(link)),
    handleClearTokenError: () => dispatch(clearTokenError()),
  };
}
