import type { CurrentUser, FlatUser, UserSummary } from '@/shared/types';

import type { Data } from './data';
import { membershipIn } from './people';

function find({ people, organisations }: Data, id: number, accountCode: number) {
  const person = people.find((one) => one.id === id);
  const organisation = organisations.find((one) => one.accountCode === accountCode);
  if (!person || !organisation) throw new Error(`No user ${id} in ${accountCode}`);
  return { person, gradientColors: organisation.skin.gradientColors };
}

/** A user in a list. */
export function userSummary(data: Data, id: number, accountCode: number): UserSummary & Pick<CurrentUser, 'admin'> {
  const { person, gradientColors } = find(data, id, accountCode);
  const { first, last, pic } = person;
  return { id, first, last, pic, gradientColors, admin: membershipIn(accountCode, person)?.admin ?? 0 };
}

/** A user spread over a record of his. */
export function flatUser(data: Data, id: number, accountCode: number): FlatUser {
  const { first, last, pic, gradientColors } = userSummary(data, id, accountCode);
  return {
    userId: id,
    userName: `${first} ${last}`,
    userFirstName: first,
    userLastName: last,
    userPic: pic,
    userGradientColors: gradientColors,
  };
}
