export * from './actions';
export { displayDay } from './displayDay';
export * from './operations';
export * from './types';
