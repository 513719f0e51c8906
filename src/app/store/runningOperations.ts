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
  /** Tells those that wait for its end. */
  onEnd: (() => void)[];
};

/** A page of a list and a load of the whole list concern each other, whatever their texts are. */
const isOfSameList = (a?: LoadMeta, b?: LoadMeta) => a?.of !== undefined && a.of === b?.of && Boolean(a.page || b.page);

/** The operations of one store that are under way. */
export function createRunningOperations() {
  const runs = new Set<Run>();
  const lines = new Map<string, Promise<unknown>>();

  function leave(run: Run) {
    for (const tell of run.onEnd) tell();
    return runs.delete(run);
  }

  /** Nothing of the run counts from now on. */
  function drop(run: Run, dispatch: Dispatch) {
    leave(run);
    run.isOver = true;
    if (!run.hasResult) dispatch(operationEnded(run.type, run.meta));
  }

  const filling = (place: string, meta?: LoadMeta) =>
    [...runs].filter((run) => !run.hasResult && (run.place === place || isOfSameList(run.meta, meta)));

  return {
    begin(type: string, place?: string, meta?: LoadMeta): Run {
      const run = { type, place, meta, hasResult: false, isOver: false, onEnd: [] };
      runs.add(run);
      return run;
    },
    /** The run has come to its end by itself. */
    finish(run: Run, dispatch: Dispatch) {
      if (leave(run) && !run.hasResult) dispatch(operationEnded(run.type, run.meta));
    },
    isRunning: (place: string, meta?: LoadMeta) => filling(place, meta).length > 0,
    /** Resolves when nothing fills the place any more. Of several that wait the next one may have begun meanwhile. */
    async free(place: string, meta?: LoadMeta) {
      for (let [run] = filling(place, meta); run; [run] = filling(place, meta)) {
        await new Promise<void>((resolve) => run.onEnd.push(resolve));
      }
    },
    /** Tasks of one line run one after the other, whatever becomes of them. */
    inTurn<Result>(line: string, task: () => Promise<Result>): Promise<Result> {
      const result = (lines.get(line) ?? Promise.resolve()).then(task);
      lines.set(
        line,
        result.catch(() => {}),
      );
      return result;
    },
    /** A newer request fills the place, or nobody wants it filled any more. */
    leavePlace(place: string, dispatch: Dispatch, meta?: LoadMeta) {
      for (const run of filling(place, meta)) drop(run, dispatch);
    },
    dropAll(dispatch: Dispatch) {
      for (const run of runs) drop(run, dispatch);
    },
  };
}

export type RunningOperations = ReturnType<typeof createRunningOperations>;
