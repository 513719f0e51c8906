import { createReducer } from '@reduxjs/toolkit';

import { writersKey } from '@/store/drafts';
import type { RootState } from '@/store/rootReducer';
import { stateRestored, submitLogoutStart } from '@/store/sharedActions';
import type { Member } from '@/store/userPath';

import { writeFormCache } from '../actions';
import { programsActions } from '../programs/programActions';
import type { CachedRow } from './itemRows';

/** What somebody has entered for an item, and not yet sent. It outlives the session, and the app for a day. */
type BegunSets = {
  inputs: CachedRow[];
  /** What was saved in their place. Missing for what was refused. */
  before?: CachedRow[];
  /** When it was entered. */
  at: number;
};

/** By writer and organisation, and by the id of `cachePlaceOn`. */
export type AllBegunSets = Record<string, BegunSets>;

/** Such sets are of use while their workout may go on: for a day (ms). */
const WORKOUT = 24 * 60 * 60 * 1000;

/** An earlier version of the app has saved them without their writer. They were dropped when he signed out. */
const withWriter = (sets: AllBegunSets, writer: Partial<Member> = {}): AllBegunSets =>
  Object.fromEntries(
    Object.entries(sets).map(([key, one]) => [/^\d+ /.test(key) ? key : writersKey(writer, key), one]),
  );

export const begunSetsReducer = createReducer<AllBegunSets>({}, (builder) => {
  builder
    .addCase(writeFormCache, (state, { payload: { writer, id, value, before }, meta: { at } }) => {
      const key = writersKey(writer, id);
      if (value.length) state[key] = { inputs: value, before, at };
      else delete state[key];
    })
    .addCase(stateRestored, (_, { payload: { begunSets = {}, auth }, meta }) => {
      const ofUse = Object.entries(begunSets).filter(([, { at }]) => meta.at - at < WORKOUT);
      return withWriter(Object.fromEntries(ofUse), auth?.data?.currentUser);
    })
    .addCase(submitLogoutStart, (state, { payload: userId }) => {
      for (const key of Object.keys(state)) if (key.startsWith(`${userId} `)) delete state[key];
    })
    .addCase(programsActions.resetProgram.fulfilled, (state, { payload: { data, userId } }) => {
      const isOfProgram = (key: string) =>
        key.includes(` ${userId}:`) && key.endsWith(`:program ${data.dayBasedProgramId}`);
      for (const key of Object.keys(state)) if (isOfProgram(key)) delete state[key];
    });
});

/** Whether the signed-in user has entered something for a workout that is not even on its way. */
export const hasBegunSets = ({ begunSets, auth }: RootState) =>
  Object.keys(begunSets).some((key) => key.startsWith(`${auth.data.currentUser.id} `));
