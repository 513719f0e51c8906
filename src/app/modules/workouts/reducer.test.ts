import type { UnknownAction } from '@reduxjs/toolkit';

import {
  navigateToNextWorkoutItem,
  navigateToPrevious,
  setCurrentWorkoutItem,
  setIsViewingProgramLibrary,
  setOptOutModalOpen,
  setSessionIndexes,
  workoutsActions,
} from './actions';
import { workoutsReducer } from './reducer';
import type { SubmitWorkoutItemResponse, WorkoutItem } from './types';

type State = ReturnType<typeof workoutsReducer>;

const item = (title: string, more: Partial<WorkoutItem> = {}) =>
  ({ title, assignedId: Number.parseInt(title, 36), ...more }) as WorkoutItem;
const ofProgram = (title: string) => item(title, { assignedId: undefined, saveDataId: Number.parseInt(title, 36) });

const [b1, b2] = [item('B1'), item('B2')];
const break_ = item('B', { type: 'BR', sessionBreakItems: [b1, b2] });
const [a, c] = [item('A'), item('C')];

const run = (actions: UnknownAction[], state?: State) =>
  actions.reduce<State>(workoutsReducer, state ?? workoutsReducer(undefined, { type: '' }));
const day = (workoutItems: WorkoutItem[]) =>
  workoutsActions.fetchWorkouts.fulfilled({ data: { title: null, workoutItems }, date: '2027-01-05', userId: 12 });
const programDay = (workoutItems: WorkoutItem[]) =>
  workoutsActions.fetchProgramDay.fulfilled({
    data: { title: null, workoutItems },
    userId: 12,
    dayBasedProgramId: 3,
    dayNum: 2,
  });
const saved = (workoutItem: WorkoutItem) =>
  workoutsActions.submitWorkout.fulfilled({ workoutItem } as SubmitWorkoutItemResponse);
const open = (what: WorkoutItem, sessionIndex: number, itemIndex = 0) => [
  setCurrentWorkoutItem(what),
  setSessionIndexes(sessionIndex, itemIndex),
];
const titles = (items?: WorkoutItem[]) => items?.map(({ title }) => title);

test('the arrows walk through sessions, both ways, and end with the day', () => {
  const previous = navigateToPrevious({ workoutItems: [], currentWorkoutItem: null, currentIndex: -1 });
  let state = run([day([a, break_, c]), ...open(a, 0)]);
  const seen = [...Array(5).fill(navigateToNextWorkoutItem()), ...Array(5).fill(previous)].map((step) => {
    state = run([step], state);
    const { currentWorkoutItem, isPreviousButtonEnabled, isNextButtonEnabled } = state.data;
    return `${isPreviousButtonEnabled ? '<' : ''}${currentWorkoutItem?.title}${isNextButtonEnabled ? '>' : ''}`;
  });
  expect(seen).toEqual(['<B>', '<B1>', '<B2>', '<C', '<C', '<B2>', '<B1>', '<B>', 'A>', 'A>']);
});

test('an opt-out sheet that was left open does not meet the next item', () => {
  const left = run([day([a, c]), ...open(a, 0), setOptOutModalOpen(true)]);
  expect(run(open(c, 1), left).data.isOptOutModalOpen).toBe(false);
});

test('back from a later item of a superset leads to its first one, also out of a session', () => {
  const [first, second] = [item('A', { groupingLetter: 'X' }), item('B', { groupingLetter: 'X' })];
  const inSession = item('D', { groupingLetter: 'X' });
  const items = [c, first, second, item('E', { type: 'BR', sessionBreakItems: [inSession] })];
  const back = (from: WorkoutItem, index: number, sessionIndex: number, itemIndex = 0) =>
    run([
      day(items),
      ...open(from, sessionIndex, itemIndex),
      navigateToPrevious({ workoutItems: items, currentWorkoutItem: from, currentIndex: index }),
    ]).data;
  expect(back(second, 2, 2)).toMatchObject({ currentWorkoutItem: first, sessionIndexes: { sessionIndex: 1 } });
  expect(back(inSession, -1, 3, 1)).toMatchObject({ currentWorkoutItem: first, sessionIndexes: { itemIndex: 0 } });
  expect(back(first, 1, 1).currentWorkoutItem).toEqual(c);
});

test.each([
  ['of a date', [day([a, break_, c])], { ...b2, title: 'New' }, [['A'], ['B', 'B1', 'New'], ['C']]],
  [
    'of a program',
    [setIsViewingProgramLibrary(true), programDay([ofProgram('A'), ofProgram('C')])],
    { ...ofProgram('C'), title: 'New' },
    [['A'], ['New']],
  ],
  ['that the day does not hold', [day([a, c])], item('X'), [['A'], ['C']]],
])('a saved item %s takes its place, and another one that is open stays open', (_, setUp, item, expected) => {
  const state = run([...setUp, ...open(a, 0), saved(item)]);
  expect(state.data.currentWorkout?.sections.map(titles)).toEqual(expected);
  expect(state.data.currentWorkoutItem).toBe(a);
  expect(run([...setUp, ...open(item, 1), saved({ ...item, title: 'Newer' })]).data.currentWorkoutItem?.title).toBe(
    'Newer',
  );
});

test('a journal entry shows on the open item, and on no other', () => {
  const write = (associatedWorkoutAssignedId?: number) =>
    run([
      day([a, break_]),
      ...open(b1, 1, 1),
      { type: 'WRITE_NOTE_TO_ATHLETE_FULFILLED', payload: { id: 5, associatedWorkoutAssignedId } },
    ]).data.currentWorkout?.sections[1]?.[1]?.journalEntries;
  expect(write(b1.assignedId)).toMatchObject([{ id: 5 }]);
  expect(write(a.assignedId)).toBeUndefined();
});
