import { createReducer } from '@reduxjs/toolkit';

import { writersKey } from '@/store/drafts';
import type { RootState } from '@/store/rootReducer';
import { stateRestored, submitLogoutStart } from '@/store/sharedActions';

import { setEntered, setSavedSets } from '../actions';
import type { ItemAddress, SubmitWorkoutItemArgs } from '../operations';
import { programsActions } from '../programs/programActions';
import type { SentEntered } from './entered';
import type { ValueRow } from './itemRows';

/** What somebody has entered for an item, and not yet sent. It outlives the session and the app. */
export type KeptEntered = {
  unsent: ValueRow[];
  /** What was saved in their place. Missing for what was refused. */
  before?: ValueRow[];
  /** When it was entered. */
  at: number;
  /** Where it is to be sent. Missing while too little is entered. */
  address?: ItemAddress;
  /** The service has said no to all of it, for this reason, if any. It is sent again with a change only. */
  refusal?: string;
  /** What was saved a moment ago. Until that is safe, it is kept without `unsent` rows, too. */
  saved?: SavedSets;
};

/** See `saveLostSets`. */
export type SavedSets = {
  args: SubmitWorkoutItemArgs & { entered: SentEntered };
  /** What stood there before. */
  before: ValueRow[];
  /** All sets, as they were last seen. */
  seen: ValueRow[];
  at: number;
};

/** By writer and organisation, and by `enteredIdOn`. */
export type AllEntered = Record<string, KeptEntered>;

/** What can't be sent is of use while its workout may go on: for a day (ms). */
const WORKOUT = 24 * 60 * 60 * 1000;

export const enteredReducer = createReducer<AllEntered>({}, (builder) => {
  const put = (state: AllEntered, key: string, entered: KeptEntered) => {
    if (entered.unsent.length || entered.saved) state[key] = entered;
    else delete state[key];
  };
  builder
    .addCase(setEntered, (state, { payload: { writer, id, ...entered }, meta: { at } }) => {
      const key = writersKey(writer, id);
      put(state, key, { ...entered, at, saved: state[key]?.saved });
    })
    .addCase(setSavedSets, (state, { payload: { writer, id, saved }, meta: { at } }) => {
      const key = writersKey(writer, id);
      put(state, key, { unsent: [], at, ...state[key], saved });
    })
    .addCase(stateRestored, (_, { payload: { entered = {} }, meta }) => {
      const ofUse = Object.entries(entered).filter(([, { address, at }]) => address || meta.at - at < WORKOUT);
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

/** What the signed-in user has entered, in all his organisations. */
export const enteredOf = ({ entered, auth }: RootState) =>
  Object.entries(entered).flatMap(([key, one]) => (key.startsWith(`${auth.data.currentUser.id} `) ? one : []));

/** Whether the signed-in user has entered something for a workout that is not even on its way. */
export const hasEntered = (state: RootState) => enteredOf(state).some(({ unsent }) => unsent.length);
