import type { CurrentUser } from '@/shared/types';
import { userPath } from '@/shared/userPath';

/** The programs of a user; they go on from here to one, to its weeks and to its days. */
export const programsPath = (currentUser: CurrentUser, userId: number) =>
  `${userPath(currentUser, userId)}/day-based-workouts`;
export const programPath = (currentUser: CurrentUser, userId: number, programId: number) =>
  `${programsPath(currentUser, userId)}/${programId}`;
