import { countChanges } from '@/platform/http';

/** Something may change all the time. */
const MOST_TRIES = 3;

/**
 * An answer that set out before a change was answered may not know of it, and would undo it: it is asked for again. Every
 * load does so by itself.
 */
export async function newest<Answer>(path: string, ask: () => Promise<Answer>): Promise<Answer> {
  for (let tries = 1; ; tries += 1) {
    const before = countChanges(path);
    const answer = await ask();
    if (countChanges(path) === before || tries === MOST_TRIES) return answer;
  }
}

/**
 * For a change that is answered with the whole record: if another one was answered meanwhile, the record is asked for, as
 * neither of the two answers may know of both.
 */
export async function afterChange<Answer>(path: string, change: () => Promise<Answer>, ask: () => Promise<Answer>) {
  const before = countChanges(path);
  const answer = await change();
  // The change has been made, whatever becomes of the question.
  return countChanges(path) > before + 1 ? newest(path, ask).catch(() => answer) : answer;
}
