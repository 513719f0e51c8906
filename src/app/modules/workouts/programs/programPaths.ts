import { type Member, userPath } from '@/shared/userPath';

export const programPath = (currentUser: Member, userId: number, programId: number) =>
  `${userPath(currentUser, userId)}/day-based-workouts/${programId}`;
