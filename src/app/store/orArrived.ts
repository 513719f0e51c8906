import type { AxiosResponse } from 'axios';

import { readFailure } from './serverFailure';

const SECOND = 1000;

/**
 * Whether something was created after a time (ms): an older thing may look the same. Compared by the service's own clock,
 * from the Date header, in full seconds. Without that header nothing counts as new.
 */
export const isNewSince =
  (since: number) =>
  (createdAt: Date | undefined, { headers }: AxiosResponse) => {
    const setOut = Date.parse(headers.date) - (Date.now() - since);
    return createdAt !== undefined && createdAt.getTime() + SECOND > setOut;
  };

/**
 * A change whose answer got lost may have arrived all the same. Then `look` finds what the service has made of it, and the
 * change counts as done: `request: () => orArrived(() => authedClient.put(…), () => findIt())`.
 */
export async function orArrived<Result>(
  change: () => Promise<Result>,
  look: () => Promise<Result | undefined>,
): Promise<Result> {
  try {
    return await change();
  } catch (error) {
    if (!readFailure(error).isUnanswered) throw error;
    const found = await look().catch(() => undefined);
    if (found === undefined) throw error;
    return found;
  }
}

/** For a change that does no harm if it arrives twice: if its answer gets lost, it is sent again. */
export const orAgain = <Result>(change: () => Promise<Result>) => orArrived(change, change);

/** What a change was answered with. If that is only a part of the record, without its writer's name: all that `look` finds. */
export const wholeOf = async <Of extends { userName: string }>(
  saved: Of,
  look: (saved: Of) => Promise<Of | undefined>,
): Promise<Of> => (saved.userName ? saved : ((await look(saved).catch(() => undefined)) ?? saved));

/** Whether a text is the one that was sent: the service may have trimmed it. */
export const isSameText = (kept: string, sent: string) => kept.trim() === sent.trim();

/** Looks for a row in a list with the newest first, as far back as its rows are new: many may have come since. */
export async function findAmongNew<Row>(
  ask: (page: number) => Promise<Row[]>,
  isNew: (row: Row) => boolean,
  isIt: (row: Row) => boolean,
): Promise<Row | undefined> {
  for (let page = 1; ; page += 1) {
    const rows = await ask(page);
    const newRows = rows.filter(isNew);
    const found = newRows.find(isIt);
    if (found || !rows.length || newRows.length < rows.length) return found;
  }
}
