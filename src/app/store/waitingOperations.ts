import { submitWorkoutItem } from '@/modules/workouts/operations';

/** The operations that wait for the network, under the names by which they are made again after a restart. */
export const waitingOperations = { submitWorkoutItem };
