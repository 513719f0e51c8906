import { screenCode } from '@/shared/navigation/LazyScreen';

/** The screens that open over the welcome screen. */
export const loginScreens = {
  login: screenCode(async () => (await import('./screens/LoginScreen')).LoginScreen),
  easyJoin: screenCode(async () => (await import('./screens/EasyJoinScreen')).EasyJoinScreen),
  confirmAccount: screenCode(async () => (await import('./components/ConfirmAccount')).ConfirmAccount),
  forgotPassword: screenCode(async () => (await import('./screens/ForgotPasswordScreen')).ForgotPasswordScreen),
  resetPassword: screenCode(async () => (await import('./screens/ResetPasswordScreen')).ResetPasswordScreen),
};

export type LoginSheet = keyof typeof loginScreens;
