export { authProvider } from './authProvider';
export { LoginStack } from './LoginStack';
export * from './operations';
