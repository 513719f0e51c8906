import { createReducer } from '@reduxjs/toolkit';

import { writersKey } from '@/store/drafts';
import type { RootState } from '@/store/rootReducer';
import { stateRestored, submitLogoutStart } from '@/store/sharedActions';

import { setSavedSets, writeFormCache } from '../actions';
import type { ItemAddress, SubmitWorkoutItemArgs } from '../operations';
import { programsActions } from '../programs/programActions';
import type { SentForm } from './formCache';
import type { CachedRow } from './itemRows';

/** What somebody has entered for an item, and not yet sent. It outlives the session and the app. */
export type BegunSets = {
  inputs: CachedRow[];
  /** What was saved in their place. Missing for what was refused. */
  before?: CachedRow[];
  /** When it was entered. */
  at: number;
  /** Where it is to be sent. Missing while too little is entered. */
  address?: ItemAddress;
  /** The service has said no to all of it, for this reason, if any. It is sent again with a change only. */
  refusal?: string;
  /** What was saved a moment ago. Until that is safe, it is held without `inputs`, too. */
  saved?: SavedSets;
};

/** See `saveLostSets`. */
export type SavedSets = {
  args: SubmitWorkoutItemArgs & { form: SentForm };
  /** The item as it was before. */
  before: CachedRow[];
  at: number;
};

/** By writer and organisation, and by `formIdOn`. */
export type AllBegunSets = Record<string, BegunSets>;

/** What can't be sent is of use while its workout may go on: for a day (ms). */
const WORKOUT = 24 * 60 * 60 * 1000;

export const begunSetsReducer = createReducer<AllBegunSets>({}, (builder) => {
  const put = (state: AllBegunSets, key: string, sets: BegunSets) => {
    if (sets.inputs.length || sets.saved) state[key] = sets;
    else delete state[key];
  };
  builder
    .addCase(writeFormCache, (state, { payload: { writer, id, value, ...how }, meta: { at } }) => {
      const key = writersKey(writer, id);
      put(state, key, { ...how, inputs: value, at, saved: state[key]?.saved });
    })
    .addCase(setSavedSets, (state, { payload: { writer, id, saved }, meta: { at } }) => {
      const key = writersKey(writer, id);
      put(state, key, { inputs: [], at, ...state[key], saved });
    })
    .addCase(stateRestored, (_, { payload: { begunSets = {} }, meta }) => {
      const ofUse = Object.entries(begunSets).filter(([, { address, at }]) => address || meta.at - at < WORKOUT);
      return Object.fromEntries(ofUse);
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

/** Those of the signed-in user, in all his organisations. */
export const begunSetsOf = ({ begunSets, auth }: RootState) =>
  Object.entries(begunSets).flatMap(([key, sets]) => (key.startsWith(`${auth.data.currentUser.id} `) ? sets : []));

/** Whether the signed-in user has entered something for a workout that is not even on its way. */
export const hasBegunSets = (state: RootState) => begunSetsOf(state).some(({ inputs }) => inputs.length);
