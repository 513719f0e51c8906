import type { Dispatch } from '@reduxjs/toolkit';

import type { LoadMeta } from './loaded';
import type { Outcome } from './serverOperation';
import { operationEnded } from './sharedActions';

/** One run of a server operation. */
export type Run = {
  /** The type of its start action. */
  type: string;
  /** The place that its answer fills, and the question that it answers. */
  place?: string;
  meta?: LoadMeta;
  hasResult: boolean;
  /** The user has signed out, or a newer run has replaced it: its answer is ignored. */
  isOver: boolean;
  /** Tells those that wait for its end. */
  onEnd: (() => void)[];
};

/** Whether one of the two loads a further page of the list that the other loads. */
const isOfSameList = (a?: LoadMeta, b?: LoadMeta) =>
  a?.question !== undefined && a.question === b?.question && Boolean(a.page || b.page);

/** The operations of one store that are under way. */
export function createRunningOperations() {
  const runs = new Set<Run>();
  const lines = new Map<string, Promise<unknown>>();
  /** By place: the question of a load that waits until the place is free. */
  const waiting = new Map<string, string>();
  let signOuts = 0;

  function leave(run: Run) {
    for (const tell of run.onEnd) tell();
    return runs.delete(run);
  }

  /** From now on the run's answer is ignored. */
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
    /**
     * Resolves when no run fills the place any more. Looks again after each: another one that waited may have begun.
     * False: the same load waits already, and brings what a second one would; or another question was asked meanwhile.
     */
    async free(place: string, meta?: LoadMeta): Promise<boolean> {
      const question = meta?.page ? undefined : meta?.question;
      if (question && waiting.get(place) === question) return false;
      if (question) waiting.set(place, question);
      for (let [run] = filling(place, meta); run; [run] = filling(place, meta)) {
        await new Promise<void>((resolve) => run.onEnd.push(resolve));
      }
      return !question || (waiting.get(place) === question && waiting.delete(place));
    },
    /** Tasks of one line run one after the other, whatever becomes of them. A sign-out drops those that wait. */
    inTurn<Result>(line: string, task: () => Promise<Outcome<Result>>): Promise<Outcome<Result>> {
      const before = signOuts;
      const result = (lines.get(line) ?? Promise.resolve()).then(() =>
        signOuts === before ? task() : { status: 'dropped' as const },
      );
      lines.set(
        line,
        result.catch(() => {}),
      );
      return result;
    },
    /** Ends what fills the place: a newer request takes over, or nobody wants the answer any more. */
    leavePlace(place: string, dispatch: Dispatch, meta?: LoadMeta) {
      for (const run of filling(place, meta)) drop(run, dispatch);
      if (waiting.get(place) !== meta?.question) waiting.delete(place);
    },
    /** Changes with every sign-out: what has waited for its turn must not begin for the next user. */
    session: () => signOuts,
    dropAll(dispatch: Dispatch) {
      signOuts += 1;
      for (const run of runs) drop(run, dispatch);
    },
  };
}

export type RunningOperations = ReturnType<typeof createRunningOperations>;
