import { countChanges } from '@/platform/http';

/** If something changes all the time, the last answer is good enough. */
const MOST_TRIES = 3;

/**
 * Asks again if a change was answered while the question was under way: the answer may be older than the change, and
 * would undo it on the screen. Every load does so by itself.
 */
export async function askAgainIfChanged<Answer>(path: string, ask: () => Promise<Answer>): Promise<Answer> {
  for (let tries = 1; ; tries += 1) {
    const before = countChanges(path);
    const answer = await ask();
    if (countChanges(path) === before || tries === MOST_TRIES) return answer;
  }
}

/**
 * For a change that is answered with the whole record: if another one was answered meanwhile, the record is asked for,
 * as neither of the two answers may know of both.
 */
export async function afterChange<Answer>(path: string, change: () => Promise<Answer>, ask: () => Promise<Answer>) {
  const before = countChanges(path);
  const answer = await change();
  // If the question fails, the change has been made all the same.
  return countChanges(path) > before + 1 ? askAgainIfChanged(path, ask).catch(() => answer) : answer;
}
