import { randomId } from '@/platform/randomId';

import type { OfflineActionMeta } from './network';
import type { AppThunk, Outcome } from './serverOperation';
import { submitLogoutStart } from './sharedActions';

export type WaitingOperation = AppThunk<Promise<Outcome<unknown>>> & {
  interceptInOffline: true;
  meta: OfflineActionMeta;
};

/**
 * An operation that waits for the network, and survives a restart meanwhile: it is made again from its name and its
 * arguments, so these are plain data. Listed in `waitingOperations`.
 */
export function queueable<Args extends object>(
  name: string,
  create: (args: Args) => AppThunk<Promise<Outcome<unknown>>>,
) {
  return (args: Args & { requestId?: string }): WaitingOperation => {
    const meta = {
      name,
      args: { ...args, requestId: args.requestId ?? randomId() },
      retry: true,
      dismiss: [submitLogoutStart.type],
    };
    return Object.assign(create(args), { interceptInOffline: true as const, meta });
  };
}

/** An operation that is not even tried without a network. */
export const onlineOnly = <Result>(name: string, operation: AppThunk<Promise<Outcome<Result>>>) =>
  Object.assign(operation, { interceptInOffline: true as const, meta: { name, retry: false } });
