export { useRecordsBackground } from './useTrackedExercises';
