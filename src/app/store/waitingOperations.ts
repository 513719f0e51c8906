import { removeBodyMapData, submitBodyMapData } from '@/modules/body-map/operations';
import { submitWorkoutItem } from '@/modules/workouts/operations';

/**
 * What `enqueue` sends, by the names under which it is found again after a restart: a name that has been in use stays.
 * Each takes one record of plain data, with the `currentUser` who entered it.
 */
export const waitingOperations = { submitWorkoutItem, submitBodyMapData, removeBodyMapData };
