/*
 * Lists how an exercise went in past sessions, a page at a time. Each session is flattened into
 * items, those with a result are merged with it and matched to the exercise, and measuresOf turns
 * their tables on their side.
 */
import type { WorkoutHistoryEntry, WorkoutItem } from '@/modules/workouts/types';

import { route } from '../router';
import type { Asked } from './itemEntry';
import { entriesOfItem } from './itemNotes';
import { type Session, sessionsOf } from './sessions';
import { flat } from './training';
import { withResult } from './workoutForms';

/**
 * Counts entries and not sessions: a session with two matching items fills two places.
 */
const PAGE = 5;

/** The sets lie the other way round than on the item: a row for each measure. */
function measuresOf({ tableHeaders = [], tableData = [] }: WorkoutItem): WorkoutHistoryEntry['tableData'] {
  // Header and value meet by position. A set without a value gives null, so the rows stay equally
  // long and the sets stay lined up.
  const entered = tableHeaders.map(({ valueDescription }, column) => ({
    valueName: valueDescription,
    values: tableData.map(({ values }) => values[column]?.value ?? null),
    hidden: false,
  }));
  const planned = [
    { valueName: '% OF MAX', values: tableData.map(({ percentage }) => percentage ?? null), hidden: true },
    { valueName: 'REST', values: tableData.map(({ restInSeconds }) => restInSeconds ?? null), hidden: true },
  ];
  // A planned row is kept if at least one set has a value: rests of 180 and null stay, null and
  // null go.
  return [...entered, ...planned.filter(({ values }) => values.some((value) => value !== null))];
}

const historyOf = ({ date, training }: Session, exerciseId: number, asked: Asked): WorkoutHistoryEntry[] =>
  flat(training.items)
    .filter(({ id }) => training.results.has(id))
    .map((item): WorkoutItem => withResult(item, training.results.get(item.id)))
    .filter(({ exercise }) => exercise?.id === exerciseId)
    .map((item) => ({
      dateCompleted: date,
      completionOnly: Boolean(item.completionCheckbox),
      completionOnlyText: item.completionCheckbox ? item.subTitle : undefined,
      fullyCompleted: item.fullyCompleted,
      tableData: measuresOf(item),
      journalEntries: entriesOfItem(training.itemKey, item.id, asked).map(({ body, media }) => ({ body, media })),
      optedOut: Boolean(item.optedOut),
      optedOutReason: item.optedOutReason,
      substitutedExerciseName: item.substitutedExercise?.name,
    }));

export const exerciseHistory = [
  route('GET', '{scope}/exercises/:exerciseId/workouts/history', (asked) => {
    const entries = sessionsOf(asked).flatMap((session) => historyOf(session, asked.params.exerciseId, asked));
    // Pages count from 1, so page 2 starts at entry 5 and ends before 10. Past the end the list is
    // empty.
    const start = (Number(asked.query.get('page') ?? 1) - 1) * PAGE;
    return entries.slice(start, start + PAGE);
  }),
];
