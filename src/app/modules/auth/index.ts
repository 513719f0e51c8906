export { setActiveBottomSheet } from './actions';
export { authProvider } from './authProvider';
export { BottomSheetAccount } from './components/BottomSheetAccount';
export { LoginStack } from './LoginStack';
export * from './operations';
export { validateToken } from './registration';
export { useLogin } from './useLogin';
