import { readFailure } from './serverFailure';

/**
 * A change whose answer got lost may have arrived all the same. Then `look` finds what the service has made of it, and the
 * change counts as done: `request: () => orArrived(() => authedClient.post(…), () => findIt())`.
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
