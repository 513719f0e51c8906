export { useWorkoutEntryBackground } from './useWorkoutEntryBackground';
