import {
  type ActionCreatorWithoutPayload,
  type ActionCreatorWithPayload,
  type ActionReducerMapBuilder,
  createAction,
  isAnyOf,
} from '@reduxjs/toolkit';

import type { Schema } from '@/platform/schema';

import type { ServerFailure } from './serverFailure';
import { operationEnded } from './sharedActions';

/** The three actions of a server operation. */
export type OperationActions<Result, Failure = ServerFailure> = {
  start: ActionCreatorWithoutPayload;
  fulfilled: ActionCreatorWithPayload<Result>;
  rejected: ActionCreatorWithPayload<Failure>;
};

/** `operationActions<Quote>('CREATE_QUOTE')`. Types that don't end as usual are given in `odd`. */
export function operationActions<Result = unknown, Failure = ServerFailure>(
  stem: string,
  odd: { start?: string; fulfilled?: string; rejected?: string } = {},
): OperationActions<Result, Failure> {
  return {
    start: createAction(odd.start ?? `${stem}_START`) as ActionCreatorWithoutPayload,
    fulfilled: createAction<Result>(odd.fulfilled ?? `${stem}_FULFILLED`) as ActionCreatorWithPayload<Result>,
    rejected: createAction<Failure>(odd.rejected ?? `${stem}_REJECTED`) as ActionCreatorWithPayload<Failure>,
  };
}

export type LoadActions<Result, Failure = ServerFailure> = OperationActions<Result, Failure> & { as: Schema<Result> };

/** The actions of a load, with the schema of its answer: `loadActions('FETCH_QUOTES', list(Quote))`. */
export const loadActions = <Result, Failure = ServerFailure>(
  stem: string,
  as: Schema<Result>,
  odd?: Parameters<typeof operationActions>[1],
): LoadActions<Result, Failure> => ({ ...operationActions<Result, Failure>(stem, odd), as });

// biome-ignore lint/suspicious/noExplicitAny: flags don't look at payloads
type AnyOperation = OperationActions<any, any>;

/**
 * Flags that are up while one of their operations runs, and fall at its every ending. Last in a reducer:
 * `loadingFlags(builder, { isWorkoutSubmitLoading: [submitWorkout] })`.
 */
export function loadingFlags<State>(
  builder: ActionReducerMapBuilder<State>,
  flags: { [Flag in keyof State]?: AnyOperation[] },
) {
  for (const [flag, operations] of Object.entries(flags) as [keyof State, AnyOperation[]][]) {
    const starts = operations.map(({ start }) => start);
    const results = operations.flatMap(({ fulfilled, rejected }) => [fulfilled, rejected]);
    const raise = (isUp: boolean) => (state: unknown) => {
      (state as Record<keyof State, boolean>)[flag] = isUp;
    };
    builder.addMatcher((action) => starts.some((start) => start.match(action)), raise(true));
    builder.addMatcher(isAnyOf(...(results as [(typeof results)[0]])), raise(false));
    builder.addMatcher(
      (action) => operationEnded.match(action) && starts.some((start) => start.type === action.payload),
      raise(false),
    );
  }
}
