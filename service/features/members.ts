/*
 * Lists the people who belong to an organisation as user summaries, and can narrow them by their
 * admin value.
 */
import { membershipIn } from '../people';
import { route } from '../router';
import { userSummary } from '../shownUsers';

export const members = [
  route('GET', '/accounts/:acc/users', ({ data, organisation: { accountCode }, query }) => {
    // Without this parameter everybody is listed; with '0', only those whose admin value is 0.
    const userType = query.get('userType');
    return data.people
      .filter((person) => membershipIn(accountCode, person))
      .map(({ id }) => userSummary(data, id, accountCode))
      .filter(({ admin }) => userType === null || admin === Number(userType));
  }),
];
