import type { AxiosResponse } from 'axios';

import { id, list, maybe, readAs, record } from '@/platform/schema';

import { BatchResult } from './types';

const Named = record({ successful: maybe(list(id)) });

/** What a change of several things has done: all, if its answer names neither what was done nor errors. */
export function readBatch({ data }: AxiosResponse<unknown>, ids: readonly number[]): BatchResult {
  const { errors = [] } = readAs(BatchResult, data) ?? {};
  const { successful = errors.length ? [] : [...ids] } = readAs(Named, data) ?? {};
  return { successful, errors };
}
