export { habitActions } from './actions';
export { HabitsWidget } from './HabitsWidget';
export type * from './types';
