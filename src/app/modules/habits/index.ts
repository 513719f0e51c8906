export { HabitsWidget } from './HabitsWidget';
export { settleHabits } from './operations';
export type * from './types';
