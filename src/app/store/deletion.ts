import type { AxiosResponse } from 'axios';

import type { BatchResult } from '@/shared/types';

import { idAt } from './loaded';
import { orNone } from './loadFrom';
import { orAgain } from './orArrived';
import { readBatch } from './readBatch';
import { Refusal, readFailure } from './serverFailure';
import { type Operation, type ServerOperation, serverOperation } from './serverOperation';
import { foundGone } from './sharedActions';

type Args<Result, Failure> = Omit<ServerOperation<Result, Failure>, 'request'> & {
  /** Of the things to delete: "/accounts/500/feed/posts/3". */
  paths: string[];
  remove: () => Promise<AxiosResponse<unknown>>;
  /** Finds one that is still there: `authedClient.get`, if its path can be loaded. */
  look: (path: string) => Promise<unknown>;
  /** For the reducers. Rows leave their lists without it. */
  result?: Result;
} & (undefined extends Result ? unknown : { result: Result });

/**
 * Deletes things. Answers get lost, and somebody else may have been first: what the service doesn't say it has deleted is
 * looked for, and only what is still there has failed. For a user: `dispatch(deleting(path, deleteQuote(path)))`.
 */
export const deletion =
  <Result, Failure>({ paths, remove, look, result, ...operation }: Args<Result, Failure>): Operation<Result> =>
  async (dispatch) => {
    const send = async (): Promise<BatchResult> => {
      try {
        return readBatch(await remove(), paths.map(idAt));
      } catch (error) {
        const { response, isUnanswered, reason = '' } = readFailure(error);
        if (!response || isUnanswered) throw error;
        // They may be gone already, or only one of them is refused.
        return { successful: [], errors: [{ message: reason }] };
      }
    };
    const isLeft = (path: string) => orNone(async () => (await look(path)) !== undefined, false).catch(() => true);
    let gone: string[] = [];
    const request = async () => {
      const { successful, errors } = await orAgain(send);
      const left = await Promise.all(paths.map((path) => !successful.includes(idAt(path)) && isLeft(path)));
      gone = paths.filter((_, place) => !left[place]);
      if (left.includes(true)) throw new Refusal(errors[0]?.message ?? '');
      return result as Result;
    };
    const outcome = await dispatch(serverOperation({ ...operation, request }));
    if (outcome.status !== 'dropped') for (const path of gone) dispatch(foundGone({ path, isChange: false }));
    return outcome;
  };
