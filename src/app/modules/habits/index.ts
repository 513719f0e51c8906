export { HabitsWidget } from './HabitsWidget';
export type * from './types';
