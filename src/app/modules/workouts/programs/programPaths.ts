import { type Member, userPath } from '@/store/userPath';

export const programPath = (currentUser: Member, userId: number, programId: number) =>
  `${userPath(currentUser, userId)}/day-based-workouts/${programId}`;
