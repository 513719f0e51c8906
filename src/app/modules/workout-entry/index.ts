export { HistoryContent } from './screens/HistoryContent';
export { WorkoutEntry } from './screens/WorkoutEntry';
