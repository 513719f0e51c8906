export * from './actions';
export { authProvider } from './authProvider';
export { BottomSheetAccount } from './components/BottomSheetAccount';
export { endSession, submitLogout, switchAccounts } from './operations';
export { validateToken } from './registration';
export type * from './types';
