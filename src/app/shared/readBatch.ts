import type { AxiosResponse } from 'axios';

import { readAs } from '@/platform/schema';

import { BatchResult } from './types';

/** What a change of several things has done: all, unless its answer names some. */
export function readBatch({ data }: AxiosResponse<unknown>, ids: readonly number[]): BatchResult {
  const { successful = [], errors = [] } = readAs(BatchResult, data) ?? {};
  return { successful: successful.length || errors.length ? successful : [...ids], errors };
}
