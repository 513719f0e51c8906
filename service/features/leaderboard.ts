import dayjs from 'dayjs';
import utc from 'dayjs/plugin/utc';

import type { LeaderboardResult } from '@/modules/records/types';
import type { Day } from '@/shared/types';

import { dayOf } from '../dates';
import { membershipIn, type Person } from '../people';
import { refuse } from '../refusal';
import { route, type SignedInRequest } from '../router';
import { flatUser } from '../shownUsers';
import { storedExercise } from './exercises';
import type { StoredExercise } from './exercises.demo';
import { isTimed, shownDay, shownMax } from './maxes';
import type { StoredMax } from './maxes.demo';

dayjs.extend(utc);

type Asked = Pick<SignedInRequest, 'user' | 'organisation' | 'query' | 'data'>;

const [LAST_30_DAYS, TODAY, CUSTOM] = ['2', '3', '4'];

/** The first and last day of the time frame. */
function daysAsked({ user, organisation, query, data }: Asked): [Day, Day] {
  const today = dayOf(data.clock(), user.userTimeZone || organisation.settings.timeZone);
  const type = query.get('rangeType');
  if (type === TODAY) return [today, today];
  if (type === LAST_30_DAYS) return [dayjs.utc(today).subtract(30, 'day').format('YYYY-MM-DD'), today];
  return type === CUSTOM ? [query.get('rangeMinDate') ?? '', query.get('rangeMaxDate') ?? '9'] : ['', '9'];
}

function athletesAsked({ organisation: { accountCode }, query, data }: Asked): Person[] {
  const groups = query.getAll('groupIds[]').map(Number);
  const gender = query.get('gender');
  const isIn = (id: number, groupId: number) =>
    data.groups.some((group) => group.id === groupId && group.memberIds.includes(id));
  const belongs = ({ id }: Person) =>
    query.get('mustBeInAllGroups') === 'true'
      ? groups.every((groupId) => isIn(id, groupId))
      : !groups.length || groups.some((groupId) => isIn(id, groupId));
  return data.people.filter(
    (person) =>
      membershipIn(accountCode, person)?.admin === 0 &&
      belongs(person) &&
      (!gender || person.gender === Number(gender)),
  );
}

/** The best of each athlete, best first. */
function ranked(exercise: StoredExercise, asked: Asked) {
  const [first, last] = daysAsked(asked);
  const isBefore = (a: StoredMax, b: StoredMax) =>
    (isTimed(exercise) ? a.value - b.value : b.value - a.value) || (a.day < b.day ? -1 : 1);
  return athletesAsked(asked)
    .flatMap((person) => {
      const results = asked.data
        .maxes(person, asked.organisation.accountCode)
        .history.filter(({ exerciseId, day }) => exerciseId === exercise.id && day >= first && day <= last);
      const [best] = results.sort(isBefore);
      return best ? [{ userId: person.id, best }] : [];
    })
    .sort((a, b) => isBefore(a.best, b.best));
}

export const leaderboard = [
  route('GET', '/accounts/:acc/exercises/:exerciseId/leaderboard', (asked): LeaderboardResult[] => {
    const { params, query, data, user } = asked;
    const exercise = storedExercise(data, params.exerciseId);
    if (!exercise.isTracked) refuse(404, `${exercise.name} has no leaderboard`);
    const results = ranked(exercise, asked);
    const size = Number(query.get('pageSize') ?? 50);
    const start = (Number(query.get('page') ?? 1) - 1) * size;
    return results.slice(start, start + size).map(({ userId, best }) => ({
      ...flatUser(data, userId, params.acc),
      // Equal results share a rank.
      rank: results.findIndex((other) => other.best.value === best.value) + 1,
      displayValue: shownMax(best.value, exercise, user),
      dateSet: shownDay(best.day),
    }));
  }),
];
