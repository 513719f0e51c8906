/*
 * Saves what is entered for a workout item and gives the item back as the asking user sees it.
 * `submitItem` and `optOut` both find the item, check that the change is allowed and build a new
 * result, which `change` stores in the training.
 */
import type { OptOutRequest, SubmitWorkoutItemResponse, WorkoutItem } from '@/modules/workouts/types';

import { expectBody, number, oneOf, optional, text } from '../body';
import { membershipIn } from '../people';
import { refuse } from '../refusal';
import type { SignedInRequest } from '../router';
import { findExercise } from './exercises';
import { entriesOfItem } from './itemNotes';
import { findItem, type ItemKey, shownItems, type Training } from './training';
import { enter, type ItemResult, type PlannedItem, withResult } from './workoutForms';

export type Asked = Pick<SignedInRequest, 'user' | 'organisation' | 'target' | 'body' | 'data'>;

export const isCoach = ({ user, organisation }: Pick<Asked, 'user' | 'organisation'>) =>
  membershipIn(organisation.accountCode, user)?.admin === 1;

/**
 * Repeats the item's id under the name the training uses for it, and does the same for the items
 * nested inside.
 */
const addressed = (item: WorkoutItem, key: ItemKey, asked: Asked): WorkoutItem => ({
  ...item,
  [key]: item.id,
  ...(item.journalEntriesEnabled && { journalEntries: entriesOfItem(key, item.id, asked) }),
  ...(item.sessionBreakItems && {
    sessionBreakItems: item.sessionBreakItems.map((inside) => addressed(inside, key, asked)),
  }),
});

/** The items of a day, as the asking user finds them. */
export const itemsFor = (training: Training, asked: Asked, showsHidden = false) =>
  shownItems(training, showsHidden).map((item) => addressed(item, training.itemKey, asked));

const find = (training: Training, id: number, asked: Asked) =>
  findItem(training, id, isCoach(asked)) ?? refuse(404, 'No such workout item');

/**
 * A result with nothing but empty values is deleted, so the item counts as untouched again. The
 * time is noted in either case.
 */
function change({ results, savedAt, itemKey }: Training, item: PlannedItem, result: ItemResult, asked: Asked) {
  if (Object.values(result).some(Boolean)) results.set(item.id, result);
  else results.delete(item.id);
  savedAt.push(asked.data.clock());
  return addressed(withResult(item, result), itemKey, asked);
}

/** Saves what the body says of an item. */
export function submitItem(training: Training, id: number, asked: Asked): SubmitWorkoutItemResponse {
  const { body, data } = asked;
  const item = find(training, id, asked);
  // The sets are open to everybody.
  if (item.coachCompletionOnly && !isCoach(asked) && !Array.isArray(body)) {
    refuse(403, 'A coach must complete this workout item');
  }
  // Needed twice: `enter` builds on it, and the comparison below needs the state from before
  // `change` replaces it.
  const before = training.results.get(id) ?? {};
  const workoutItem = change(training, item, enter(item, body, before, data), asked);
  // True only on the step from incomplete to complete, so saving a completed item again asks for
  // no refresh.
  const isNew = Boolean(workoutItem.fullyCompleted) && !withResult(item, before).fullyCompleted;
  return { workoutItem, additionalData: { refreshWorkoutAfterCompleted: isNew && Boolean(item.completionRequired) } };
}

/**
 * The keys must match the numbers that `optOut` accepts; there is no 4.
 */
const reasons = { 1: 'Injury', 2: 'Prohibited', 3: 'Lack of Equipment', 5: 'Other' };

/** Leaves an item out, for the reason in the body. */
export function optOut(training: Training, id: number, asked: Asked) {
  const item = find(training, id, asked);
  const { optOut, optOutReason, substitutedExerciseId } = expectBody<OptOutRequest>(asked.body, {
    optOut: oneOf(1, 2, 3, 5),
    optOutReason: optional(text),
    substitutedExerciseId: optional(number),
  });
  if (!item.optOutEnabled) refuse(400, 'This workout item cannot be left out');
  if (substitutedExerciseId && !item.substitutionEnabled) refuse(400, 'This exercise cannot be substituted');
  // `||` makes an empty text fall back to the standard reason as well.
  const reason = optOutReason || reasons[optOut];
  const substitute = substitutedExerciseId ? findExercise(asked.data, substitutedExerciseId) : undefined;
  // Results entered earlier are kept beside the opt-out, while an earlier opt-out is replaced.
  return change(training, item, { ...training.results.get(id), optOut: { reason, substitute } }, asked);
}
