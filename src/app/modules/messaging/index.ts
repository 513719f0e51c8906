export { setActiveTab, setDeviceToken } from './actions';
export * from './operations';
export type * from './types';
