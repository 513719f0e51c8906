import { authedClient } from '@/platform/http';

import type { OperationActions } from './operationActions';
import { serverOperation } from './serverOperation';

const withPage = (path: string, page: number) => {
  const [place, query] = path.split('?');
  return `${place}?page=${page}${query ? `&${query}` : ''}`;
};

type Options = { page?: number; fallback?: string };

/** Loads what is at a path, which is also the question that it answers: for a field that is `Loaded`. */
export const loadFrom = <Data, Failure>(
  actions: OperationActions<Data, Failure>,
  path: string,
  { page, fallback }: Options = {},
) =>
  serverOperation({
    actions,
    of: path,
    page,
    fallback,
    request: async () => (await authedClient.get<Data>(page ? withPage(path, page) : path)).data,
  });
