import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';

import { writeFormCache } from '../actions';
import { programsActions } from '../programs/programActions';
import type { WorkoutsData } from '../workoutsState';

/** What is entered for the items and not yet sent. */
export function addFormCases(builder: ActionReducerMapBuilder<WorkoutsData>) {
  builder
    .addCase(writeFormCache, (state, { payload: { id, value, dayBasedProgramId } }) => {
      if (value.length) state.forms[id] = { inputs: value, dayBasedProgramId };
      else delete state.forms[id];
    })
    .addCase(programsActions.resetProgram.fulfilled, (state, { payload: { data, userId } }) => {
      for (const [id, { dayBasedProgramId }] of Object.entries(state.forms)) {
        if (dayBasedProgramId === data.dayBasedProgramId && id.startsWith(`${userId}:`)) delete state.forms[id];
      }
    });
}
