import type { CurrentUser } from '@/shared/types';

/** A user in one of his organisations. */
export type Member = Pick<CurrentUser, 'id' | 'accountCode'>;

/** Start of the paths for a user's data. The signed-in user's differ. */
export const userPath = ({ id, accountCode }: Member, userId: number) =>
  userId === id ? `/me/accounts/${accountCode}` : `/accounts/${accountCode}/users/${userId}`;
