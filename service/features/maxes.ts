import dayjs from 'dayjs';

import type { CreateMaxRequest, CurrentMax, MaxHistoryEntry, UserMax } from '@/modules/records/types';
import type { ExerciseType } from '@/shared/types';

import { expectBody, flag, number, text } from '../body';
import type { Data } from '../data';
import { dayOf } from '../dates';
import { membershipIn, type Person } from '../people';
import { refuse } from '../refusal';
import { route, type SignedInRequest } from '../router';
import { storedExercise } from './exercises';
import type { StoredExercise } from './exercises.demo';
import { inKilograms, inUnit, type StoredMax } from './maxes.demo';
import { homeTimeZone } from './people.demo';
import { rounded } from './plannedItems.demo';
import { flat } from './training';

const unitFor = ({ unit }: StoredExercise, { settings }: Person) => (unit === 'weight' ? settings.weight : unit);

/** As the person reads weights. */
const shownValue = (value: number, { unit }: StoredExercise, person: Person) =>
  unit === 'weight' ? inUnit(value, person.settings.weight) : Math.round(value * 100) / 100;

export const shownMax = (value: number, exercise: StoredExercise, person: Person) =>
  `${shownValue(value, exercise, person)} ${unitFor(exercise, person)}`;

export const shownDay = (day: string) => dayjs(day).format('MMM DD YYYY');

/** A time is the better the shorter it is. */
export const isTimed = ({ unit }: StoredExercise) => unit === 's';

type Asked = Pick<SignedInRequest, 'target' | 'organisation' | 'data'>;

const maxesOf = ({ target, organisation, data }: Asked) => data.maxes(target, organisation.accountCode);
const entriesOf = (exerciseId: number, asked: Asked) =>
  maxesOf(asked).history.filter((max) => max.exerciseId === exerciseId);

function currentValue(exercise: StoredExercise, asked: Asked): number | undefined {
  const { linkedMaxExerciseId, linkedMaxPercentage } = exercise;
  if (linkedMaxExerciseId === null) return entriesOf(exercise.id, asked).find(({ isCurrent }) => isCurrent)?.value;
  const source = currentValue(storedExercise(asked.data, linkedMaxExerciseId), asked);
  return source && (source * (linkedMaxPercentage ?? 100)) / 100;
}

function userMax(exercise: StoredExercise, asked: Asked): UserMax & CurrentMax & { exerciseType: ExerciseType } {
  const value = currentValue(exercise, asked);
  const goal = maxesOf(asked).goals.get(exercise.id);
  const share = value && goal && (isTimed(exercise) ? goal / value : value / goal);
  const shown = (one: number | undefined) => (one === undefined ? null : shownMax(one, exercise, asked.target));
  return {
    exerciseId: exercise.id,
    exerciseName: exercise.name,
    exerciseType: exercise.type,
    value: shown(value),
    goalValue: shown(goal),
    goalPct: share ? share * 100 : null,
    unitName: unitFor(exercise, asked.target),
  };
}

const historyEntry = (max: StoredMax, exercise: StoredExercise, person: Person): MaxHistoryEntry => ({
  id: max.id,
  value: shownMax(max.value, exercise, person) + (max.reps && max.reps > 1 ? ` × ${max.reps}` : ''),
  rawValue: shownValue(max.value, exercise, person),
  dateSet: shownDay(max.day),
  isCurrentMax: max.isCurrent,
});

const newestFirst = (a: StoredMax, b: StoredMax) => (a.day === b.day ? b.id - a.id : a.day < b.day ? 1 : -1);

type Writing = Asked & Pick<SignedInRequest, 'user'>;

function checkRight({ user, organisation }: Writing) {
  const isCoach = membershipIn(organisation.accountCode, user)?.admin === 1;
  if (!isCoach && !organisation.settings.athleteMaxes) refuse(403, 'Maxes are entered by your coaches');
}

function makeCurrent(max: StoredMax, exercise: StoredExercise, asked: Asked) {
  if (exercise.linkedMaxExerciseId) refuse(400, `This max follows that of ${exercise.linkedMaxExerciseName}`);
  for (const one of entriesOf(exercise.id, asked)) one.isCurrent = false;
  max.isCurrent = true;
}

/** From today on the loads that are planned by percentages follow the max, also of exercises that are linked to it. */
function planByMax(exerciseId: number, asked: Asked) {
  const { target, organisation, data } = asked;
  const { weight: unit } = target.settings;
  const today = dayOf(data.clock(), homeTimeZone);
  const days = data.workouts(target, organisation.accountCode).filter(({ date }) => date >= today);
  for (const item of days.flatMap(({ items }) => flat(items))) {
    if (!item.exercise?.id || !item.tableData?.some(({ percentage }) => percentage)) continue;
    const exercise = storedExercise(data, item.exercise.id);
    const max = currentValue(exercise, asked);
    if (!max || ![exercise.id, exercise.linkedMaxExerciseId].includes(exerciseId)) continue;
    item.workingMax = { value: shownMax(max, exercise, target) };
    for (const { percentage, values } of item.tableData) {
      const [load] = values;
      if (load && percentage) load.placeholder = rounded((inUnit(max, unit) * Number(percentage)) / 100, { unit });
    }
  }
}

const isDay = (value: unknown): value is string => text(value) && /^\d{4}-\d\d-\d\d$/.test(value);

function create(exercise: StoredExercise, body: unknown, asked: Writing): MaxHistoryEntry {
  checkRight(asked);
  if (!exercise.prsAllowed) refuse(400, `No maxes are kept of ${exercise.name}`);
  const columns = exercise.prDataFormat.tableColumns.map(({ valueName }) => valueName);
  const request = expectBody<CreateMaxRequest>(body, {
    dateSet: isDay,
    setCurrentMax: flag,
    client_id: text,
    client_secret: text,
    ...Object.fromEntries(columns.map((name) => [name, number])),
  });
  const { history } = maxesOf(asked);
  const value = request[columns[0] ?? ''] as number;
  const max: StoredMax = {
    id: ++asked.data.lastId,
    exerciseId: exercise.id,
    day: request.dateSet,
    value: exercise.unit === 'weight' ? inKilograms(value, asked.target.settings.weight) : value,
    reps: columns[1] === 'reps' ? (request.reps as number) : undefined,
    isCurrent: false,
  };
  if (request.setCurrentMax) makeCurrent(max, exercise, asked);
  history.push(max);
  planByMax(exercise.id, asked);
  return historyEntry(max, exercise, asked.target);
}

type OfMax = Writing & { params: { exerciseId: number; maxId: number }; data: Data };

function findMax(asked: OfMax) {
  checkRight(asked);
  const { exerciseId, maxId } = asked.params;
  return entriesOf(exerciseId, asked).find(({ id }) => id === maxId) ?? refuse(404, 'No such max');
}

export const maxes = [
  route('GET', '/accounts/:acc/users/:userId/exercises/maxes', (asked): UserMax[] =>
    asked.data.exercises
      .filter(({ type }) => type === asked.query.get('type'))
      .map((exercise) => userMax(exercise, asked)),
  ),

  route('GET', '{scope}/exercises/:exerciseId/maxes', (asked) =>
    userMax(storedExercise(asked.data, asked.params.exerciseId), asked),
  ),

  route('GET', '{scope}/exercises/:exerciseId/maxes/history', (asked): MaxHistoryEntry[] => {
    const exercise = storedExercise(asked.data, asked.params.exerciseId);
    const [limit, start = '', end = '9'] = ['limit', 'dateRangeStart', 'dateRangeEnd'].map(
      (name) => asked.query.get(name) ?? undefined,
    );
    return entriesOf(exercise.id, asked)
      .filter(({ day }) => day >= start && day <= end)
      .sort(newestFirst)
      .slice(0, limit ? Number(limit) : undefined)
      .map((max) => historyEntry(max, exercise, asked.target));
  }),

  route('POST', '{scope}/exercises/:exerciseId/maxes', (asked) =>
    create(storedExercise(asked.data, asked.params.exerciseId), asked.body, asked),
  ),

  route('PUT', '/accounts/:acc/users/:userId/exercises/:exerciseId/maxes/:maxId/active', (asked) => {
    const max = findMax(asked);
    makeCurrent(max, storedExercise(asked.data, max.exerciseId), asked);
    planByMax(max.exerciseId, asked);
    return { id: max.id };
  }),

  route('PUT', '/accounts/:acc/users/:userId/exercises/:exerciseId/maxes/:maxId/archive', (asked) => {
    const max = findMax(asked);
    const held = maxesOf(asked);
    held.history = held.history.filter((one) => one !== max);
    return { id: max.id };
  }),
];
