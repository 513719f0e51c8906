import { authedClient, readAnswer } from '@/platform/http';
import { countedAs } from '@/platform/schema';

import { keyOf } from './loaded';
import type { LoadActions } from './operationActions';
import type { RootState } from './rootReducer';
import { readFailure } from './serverFailure';
import { type Operation, serverOperation } from './serverOperation';

/** A page of what is at a path. */
export const withPage = (path: string, page: number) => {
  const [place, query] = path.split('?');
  return `${place}?page=${page}${query ? `&${query}` : ''}`;
};

type Options = {
  page?: number;
  ifRunning?: 'wait';
  fallback?: string;
  /** The data belong to the person: the answer counts after a change of organisation, too. */
  acrossAccounts?: boolean;
  /** The rows held, where rows may be deleted while the list shows: see `pageBelow`. */
  held?: (state: RootState) => object[] | undefined;
  /** What it means that nothing is found there, if that is an answer. */
  none?: unknown;
};
/** Loads what is at a path, which is also the question that it answers: for a field that is `Loaded`. */
export function loadFrom<Data, Failure>(
  actions: LoadActions<Data, Failure>,
  path: string,
  { page, held, none, ...rest }: Options = {},
): Operation<Data> {
  return serverOperation({
    actions,
    question: path,
    page,
    ...rest,
    request: async ({ getState }) => {
      const ask = (number?: number) =>
        orNone(
          async () => readAnswer(actions.as, await authedClient.get(number ? withPage(path, number) : path)),
          none as Data | undefined,
        );
      const rows = held?.(getState());
      if (!rows || !page) return ask(page);
      return (await pageBelow(rows, page, ask as (number: number) => Promise<object[]>)) as Data;
    },
  });
}

/** For a question to which "Not found" can be an answer: it means `none`. */
export async function orNone<Data>(ask: () => Promise<Data>, none: Data | undefined): Promise<Data> {
  try {
    return await ask();
  } catch (error) {
    if (none !== undefined && readFailure(error).response?.status === 404) return none;
    throw error;
  }
}

/**
 * A further page: what follows the rows held. Others may have been deleted, and these have moved up; or written, and these
 * have moved down.
 */
export async function pageBelow<Row extends object>(
  held: Row[] = [],
  page: number,
  ask: (page: number) => Promise<Row[]>,
): Promise<Row[]> {
  if (page < 2) return ask(page);
  const lastHeld = (rows: Row[]) => rows.findLastIndex((row) => held.some((one) => keyOf(one) === keyOf(row)));
  let [last, next] = await Promise.all([ask(page - 1), ask(page)]);
  for (let more = page + 1; lastHeld(last) === -1 && next.length; more += 1) [last, next] = [next, await ask(more)];
  return countedAs(next, [...last.slice(lastHeld(last) + 1), ...next]);
}
