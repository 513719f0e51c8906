import { actingPath, actingUserId } from '@/store/actingUser';
import type { Loaded } from '@/store/loaded';
import type { RootState } from '@/store/rootReducer';
import { type Member, userPath } from '@/store/userPath';

import type { MaxHistoryEntry } from './types';

/** The path of the maxes of the chosen type. Unlike others, it is the same for the user's own. */
export function userMaxesPath(state: RootState): string | undefined {
  const userId = actingUserId(state);
  const { accountCode } = state.auth.data.currentUser;
  if (userId === undefined) return undefined;
  return `/accounts/${accountCode}/users/${userId}/exercises/maxes?type=${state.maxes.data.selectedExerciseType}`;
}

/** The path of the current max of an exercise. */
export function maxPath(state: RootState, exerciseId: number): string | undefined {
  const path = actingPath(state);
  return path && `${path}/exercises/${exerciseId}/maxes`;
}

/** Whose max, and of which exercise. A change keeps it, as the coach may choose another athlete before the answer. */
export type MaxSubject = { userId: number; exerciseId: number };

export const subjectPath = ({ userId, exerciseId }: MaxSubject, currentUser: Member) =>
  `${userPath(currentUser, userId)}/exercises/${exerciseId}/maxes`;

/** The history's path follows that of the max. */
export const history = {
  all: '/history',
  lastTen: '/history?limit=10',
  between: (start: string, end: string) => `/history?dateRangeStart=${start}&dateRangeEnd=${end}`,
};

/** The loaded entries of this history. */
export const heldHistory = (path: string, { question, data = [] }: Loaded<MaxHistoryEntry[]>) =>
  question?.startsWith(path + history.all) ? data : [];
