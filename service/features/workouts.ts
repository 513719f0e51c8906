import type { SubmitWorkoutItemResponse, WorkoutDay, WorkoutItem, WorkoutSet } from '@/modules/workouts/types';

import { expectBody, flag, number, record } from '../body';
import { refuse } from '../refusal';
import { route } from '../router';

type SetResult = { setId: number; [valueName: string]: unknown };

const isSetResult = record<SetResult>({ setId: number });

const isEmpty = (value: unknown) => value === null || value === '';

/** The client sends the whole grid: a value that it lacks is emptied. */
function enterSets(item: WorkoutItem, results: SetResult[]) {
  const sets = item.tableData ?? [];
  for (const { setId, values } of sets) {
    const result = results.find((one) => one.setId === setId);
    for (const value of values) {
      if (!value.readOnly) value.value = (result?.[value.valueName] as string | number | undefined) ?? null;
    }
  }
  const openValues = (set: WorkoutSet) => set.values.filter(({ value, readOnly }) => !readOnly && isEmpty(value));
  const next = sets.find((set) => openValues(set).length);
  for (const set of sets) set.isActiveSet = set === next;
  item.fullyCompleted = !next;
  item.unsavedSuggestedValuesRemaining = sets.flatMap(openValues).some(({ placeholder }) => !isEmpty(placeholder));
}

function save(item: WorkoutItem | undefined, body: unknown): SubmitWorkoutItemResponse {
  if (!item) return refuse(404, 'No such workout item');
  if (!Array.isArray(body)) item.fullyCompleted = expectBody(body, { complete: flag }).complete;
  else if (body.every(isSetResult)) enterSets(item, body);
  else refuse(400, 'Every set needs its setId');
  return { workoutItem: item, additionalData: { refreshWorkoutAfterCompleted: false } };
}

export const workouts = [
  route('GET', '{scope}/workouts/:date', ({ params, target, data }): WorkoutDay => {
    const plan = data.workouts.find(({ userId, date }) => userId === target.id && date === params.date);
    return { title: plan?.title ?? null, workoutItems: plan?.items ?? [] };
  }),

  route('POST', '{scope}/workouts/:date/items/:assignedId', ({ params, target, body, data }) => {
    const plan = data.workouts.find(({ userId, date }) => userId === target.id && date === params.date);
    return save(
      plan?.items.find(({ assignedId }) => assignedId === params.assignedId),
      body,
    );
  }),

  route(
    'POST',
    '{scope}/day-based-workouts/:programId/days/:trueDayNum/items/:saveDataId',
    ({ params, target, body, data }) => {
      const plan = data.workouts.find(
        ({ userId, programId, trueDayNum }) =>
          userId === target.id && programId === params.programId && trueDayNum === params.trueDayNum,
      );
      return save(
        plan?.items.find(({ saveDataId }) => saveDataId === params.saveDataId),
        body,
      );
    },
  ),
];
