import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';

import { stateRestored } from '@/store/sharedActions';

import { writeFormCache } from '../actions';
import { programsActions } from '../programs/programActions';
import type { WorkoutsData } from '../workoutsState';

/** A set that was begun is of use while its workout may go on: for a day (ms). */
const WORKOUT = 24 * 60 * 60 * 1000;

/** What is entered for the items and not yet sent. */
export function addFormCases(builder: ActionReducerMapBuilder<WorkoutsData>) {
  builder
    .addCase(writeFormCache, (state, { payload: { id, value, ...form }, meta: { at } }) => {
      if (value.length) state.forms[id] = { ...form, inputs: value, at };
      else delete state.forms[id];
    })
    .addCase(stateRestored, (state, { payload: { forms = {} }, meta }) => {
      state.forms = Object.fromEntries(Object.entries(forms).filter(([, { at }]) => meta.at - at < WORKOUT));
    })
    .addCase(programsActions.resetProgram.fulfilled, (state, { payload: { data, userId } }) => {
      for (const [id, { dayBasedProgramId }] of Object.entries(state.forms)) {
        if (dayBasedProgramId === data.dayBasedProgramId && id.startsWith(`${userId}:`)) delete state.forms[id];
      }
    });
}
