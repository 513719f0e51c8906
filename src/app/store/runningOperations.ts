import type { Dispatch } from '@reduxjs/toolkit';

import type { LoadMeta } from './loaded';
import { operationEnded } from './sharedActions';

/** One run of a server operation. */
export type Run = {
  /** Text of its start. */
  type: string;
  /** What its answer fills, and with what. */
  place?: string;
  meta?: LoadMeta;
  hasResult: boolean;
  /** It has been signed out of, or replaced: nothing of it counts any more. */
  isOver: boolean;
};

/** The operations of one store that are under way. */
export function createRunningOperations() {
  const runs = new Set<Run>();

  /** Nothing of the run counts from now on. */
  function drop(run: Run, dispatch: Dispatch) {
    runs.delete(run);
    run.isOver = true;
    if (!run.hasResult) dispatch(operationEnded(run.type, run.meta));
  }

  return {
    begin(type: string, place?: string, meta?: LoadMeta): Run {
      const run = { type, place, meta, hasResult: false, isOver: false };
      runs.add(run);
      return run;
    },
    /** The run has come to its end by itself. */
    finish(run: Run, dispatch: Dispatch) {
      if (runs.delete(run) && !run.hasResult) dispatch(operationEnded(run.type, run.meta));
    },
    isRunning: (place: string) => [...runs].some((run) => run.place === place && !run.hasResult),
    /** A newer request fills the place, or nobody wants it filled any more. */
    leavePlace(place: string, dispatch: Dispatch) {
      for (const run of runs) if (run.place === place && !run.hasResult) drop(run, dispatch);
    },
    dropAll(dispatch: Dispatch) {
      for (const run of runs) drop(run, dispatch);
    },
  };
}

export type RunningOperations = ReturnType<typeof createRunningOperations>;
