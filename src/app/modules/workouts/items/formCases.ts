import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';

import { operationsReturned } from '@/store/sharedActions';

import { formRefused, formSaved, formSent, writeFormCache } from '../actions';
import { programsActions } from '../programs/programActions';
import type { FormCacheEntry, WorkoutsData } from '../workoutsState';

/** Travels with a save: what the phone held for the item. A refusal puts the marks back, a restart or a sign-in all of it. */
export type SentForm = Pick<FormCacheEntry, 'inputs' | 'fullyCompleted' | 'dayBasedProgramId'> & {
  id: string;
  changed: number[];
  /** Marks that the save leaves: they wait for another one. */
  unsent: number[];
  wasCompleted?: boolean;
};

const union = (a: number[] = [], b: number[] = []) => [...new Set([...a, ...b])];

/** What is entered for the items and held on the phone. */
export function addFormCases(builder: ActionReducerMapBuilder<WorkoutsData>) {
  builder
    .addCase(writeFormCache, (state, { payload: { id, value, dayBasedProgramId, changed } }) => {
      const held = state.forms[id];
      const marks = union(held?.changed, [changed ?? []].flat());
      state.forms[id] = { ...held, inputs: value, dayBasedProgramId, changed: marks };
    })
    .addCase(formSent, (state, { payload: { id, fullyCompleted, dayBasedProgramId, changed } }) => {
      const held = state.forms[id];
      const waiting = held?.changed?.filter((one) => !changed.includes(one));
      const saves = (held?.saves ?? 0) + 1;
      state.forms[id] = { ...held, fullyCompleted, dayBasedProgramId, changed: waiting, saves };
    })
    .addCase(formSaved, (state, { payload: { id, fullyCompleted } }) => {
      const held = state.forms[id];
      if (!held?.saves) return;
      held.saves -= 1;
      // From now on the saved item tells, unless the user has changed his mind meanwhile.
      if (held.fullyCompleted === fullyCompleted) delete held.fullyCompleted;
    })
    .addCase(formRefused, (state, { payload: { id, changed, fullyCompleted, wasCompleted } }) => {
      const held = state.forms[id];
      if (!held?.saves) return;
      held.saves -= 1;
      held.changed = union(changed, held.changed);
      if (fullyCompleted !== wasCompleted) held.fullyCompleted = wasCompleted;
    })
    .addCase(operationsReturned, (state, { payload }) => {
      for (const { args } of payload as { args: { form?: SentForm } }[]) {
        if (!args.form) continue;
        const { id, inputs, fullyCompleted, dayBasedProgramId, unsent: changed } = args.form;
        const saves = (state.forms[id]?.saves ?? 0) + 1;
        state.forms[id] = { inputs, fullyCompleted, dayBasedProgramId, changed, saves };
      }
    })
    .addCase(programsActions.resetProgram.fulfilled, (state, { payload: { data, userId } }) => {
      for (const [id, { dayBasedProgramId }] of Object.entries(state.forms)) {
        if (dayBasedProgramId === data.dayBasedProgramId && id.startsWith(`${userId}:`)) delete state.forms[id];
      }
    });
}
