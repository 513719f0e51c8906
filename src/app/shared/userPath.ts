/** Head of the paths for a user's data: the signed-in user has a form of his own. */
import type { CurrentUser } from './types';
export const userPath = (currentUser: CurrentUser, userId: number, accountCode = currentUser.accountCode) =>
  userId === currentUser.id ? `/me/accounts/${accountCode}` : `/accounts/${accountCode}/users/${userId}`;
