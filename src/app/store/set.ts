import type { PayloadAction } from '@reduxjs/toolkit';

/** For a reducer that only puts the payload into a field: `addCase(setSelectedProgram, set('selectedProgram'))`. */
export const set =
  <Field extends string>(field: Field) =>
  <State extends { [Key in Field]?: unknown }>(state: State, { payload }: PayloadAction<State[Field]>) => {
    state[field] = payload;
  };
