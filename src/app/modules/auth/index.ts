export * from './actions';
export { authProvider } from './authProvider';
export { AccountLogo } from './components/AccountLogo';
export { BottomSheetAccount } from './components/BottomSheetAccount';
export { endSession, loadAnew, submitLogout } from './operations';
export { accessToken, submitRefreshToken } from './refresh';
export { validateToken } from './registration';
export { switchAccounts } from './switchAccounts';
export type * from './types';
