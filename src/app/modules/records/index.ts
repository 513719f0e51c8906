export { useTrackedExercises as useRecordsBackground } from './useTrackedExercises';
