import type { AxiosResponse } from 'axios';

import { authedClient, readAnswer, rowsOf } from '@/platform/http';
import { countedAs, type Schema } from '@/platform/schema';

import type { LoadActions, OperationActions } from './operationActions';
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
  noAnswer?: string;
  /** The data belong to the person: the answer counts after a change of organisation, too. */
  acrossAccounts?: boolean;
  /** The rows held, where rows may be deleted while the list shows: see `pageBelow`. */
  held?: (state: RootState) => { id: number }[] | undefined;
  /** What it means that nothing is found there, if that is an answer. */
  none?: unknown;
};
/** For features without schemas: takes the data out of the answer and checks them. Lists don't need it. */
type Reading = { read: (answer: AxiosResponse) => unknown };
type Choices<Data> = Data extends unknown[] ? [Options?] : [Options & Reading];

/** Loads what is at a path, which is also the question that it answers: for a field that is `Loaded`. */
export function loadFrom<Data, Failure>(
  actions: LoadActions<Data, Failure>,
  path: string,
  options?: Options,
): Operation<Data>;
export function loadFrom<Data, Failure>(
  actions: OperationActions<Data, Failure>,
  path: string,
  ...[choices]: Choices<Data>
): Operation<Data>;
export function loadFrom<Data, Failure>(
  actions: OperationActions<Data, Failure> & { as?: Schema<Data> },
  path: string,
  choices: Options & Partial<Reading> = {},
) {
  const { page, read = rowsOf, held, none, ...rest } = choices;
  return serverOperation({
    actions,
    of: path,
    page,
    ...rest,
    request: async ({ getState }) => {
      const ask = (number?: number) =>
        orNone(
          async () => {
            const answer = await authedClient.get(number ? withPage(path, number) : path);
            return actions.as ? readAnswer(actions.as, answer) : (read(answer) as Data);
          },
          none as Data | undefined,
        );
      if (!held || !page) return ask(page);
      return (await pageBelow(held(getState()), page, ask as (number: number) => Promise<{ id: number }[]>)) as Data;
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
 * A further page, with the rows that have moved from it into the page before: others may have been deleted, elsewhere or
 * just now.
 */
export async function pageBelow<Row extends { id: number }>(
  held: Row[] = [],
  page: number,
  ask: (page: number) => Promise<Row[]>,
): Promise<Row[]> {
  if (page < 2) return ask(page);
  const [last, next] = await Promise.all([ask(page - 1), ask(page)]);
  const known = last.findLastIndex(({ id }) => held.some((row) => row.id === id));
  return known === -1 ? next : countedAs(next, [...last.slice(known + 1), ...next]);
}
