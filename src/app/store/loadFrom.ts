import type { AxiosResponse } from 'axios';

import { authedClient, rowsOf } from '@/platform/http';

import type { OperationActions } from './operationActions';
import { serverOperation } from './serverOperation';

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
};
/** Takes the data out of the answer and checks them, mostly by `recordOf`. Lists don't need it. */
type Reading = { read: (answer: AxiosResponse) => unknown };
type Choices<Data> = Data extends unknown[] ? [Options?] : [Options & Reading];

/** Loads what is at a path, which is also the question that it answers: for a field that is `Loaded`. */
export function loadFrom<Data, Failure>(
  actions: OperationActions<Data, Failure>,
  path: string,
  ...[choices]: Choices<Data>
) {
  const { page, read, ...rest } = { read: rowsOf, ...choices } as Options & Reading;
  return serverOperation({
    actions,
    of: path,
    page,
    ...rest,
    request: async () => read(await authedClient.get(page ? withPage(path, page) : path)) as Data,
  });
}
