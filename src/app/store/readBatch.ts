import type { AxiosResponse } from 'axios';

import { id, list, maybe, readAs, record, text } from '@/platform/schema';
import type { BatchResult } from '@/shared/types';

const Batch = record({ successful: maybe(list(id)), errors: list(record({ message: text })) });

/** What a change of several things has done: all, if its answer names neither what was done nor errors. */
export function readBatch({ data }: AxiosResponse<unknown>, ids: readonly number[]): BatchResult {
  const { successful, errors = [] } = readAs(Batch, data) ?? {};
  return { successful: successful ?? (errors.length ? [] : [...ids]), errors };
}
