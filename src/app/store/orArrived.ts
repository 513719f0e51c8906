import type { AxiosResponse } from 'axios';

import { Refusal, readFailure } from './serverFailure';

/** Whether something was created after the change was sent: an older thing may look the same. */
type IsNew = (createdAt: Date | undefined, answer: AxiosResponse) => boolean;

/** An earlier try whose answer got lost, and when it was sent. */
export type Earlier = { at: number /** It is not made again. */; isSoughtOnly?: boolean };

const SECOND = 1000;

/**
 * A change whose answer got lost may have arrived all the same. Then `look` finds what the service has made of it, and
 * the change counts as done: `request: () => orArrived(() => authedClient.post(…), () => findIt())`. What has been
 * tried `earlier` is looked for first.
 */
export async function orArrived<Result>(
  change: () => Promise<Result>,
  look: (isNew: IsNew) => Promise<Result | undefined>,
  earlier?: Earlier,
): Promise<Result> {
  const start = earlier?.at ?? Date.now();
  // Compared by the service's own clock, from the Date header, in full seconds. Without that header nothing counts as
  // new.
  const isNew: IsNew = (createdAt, { headers }) => {
    const setOut = Date.parse(headers.date) - (Date.now() - start);
    return createdAt !== undefined && createdAt.getTime() + SECOND > setOut;
  };
  const arrived = earlier && (await look(isNew));
  if (arrived !== undefined) return arrived;
  if (earlier?.isSoughtOnly) throw new Refusal('It has not arrived');
  try {
    return await change();
  } catch (error) {
    if (!readFailure(error).isUnanswered) throw error;
    const found = await look(isNew).catch(() => undefined);
    if (found === undefined) throw error;
    return found;
  }
}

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

/** For a change that does no harm if it arrives twice: if its answer gets lost, it is sent again. */
export const orAgain = <Result>(change: () => Promise<Result>) => orArrived(change, change);
