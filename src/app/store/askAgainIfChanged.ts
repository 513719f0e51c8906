import { authedClient } from '@/platform/http';

/** What a path is about: "feed" for all below /accounts/500/feed, "me" for what belongs to no organisation. */
const subjectOf = (path = '') =>
  /^\/(?:me\/)?accounts\/\d+\/(?:users\/\d+\/)?([^/?]+)/.exec(path)?.[1] ?? path.split(/[/?]/)[1] ?? '';

/** By subject: how many changes have been answered, or have failed. */
const changes = new Map<string, number>();
const countChanges = (paths: string | string[]) =>
  [paths].flat().reduce((count, path) => count + (changes.get(subjectOf(path)) ?? 0), 0);

function noteChange({ method, url = '' }: { method?: string; url?: string } = {}) {
  // What is marked as read stays as it was.
  if (method !== 'get' && !url.endsWith('/read')) changes.set(subjectOf(url), countChanges(url) + 1);
}
authedClient.interceptors.response.use(
  (answer) => {
    noteChange(answer.config);
    return answer;
  },
  (error) => {
    noteChange(error.config);
    throw error;
  },
);

/** After so many tries the last answer has to do. A returning network sends many results in a row. */
const MOST_TRIES = 10;

/**
 * Asks again if a change was answered while the question was under way: the answer may be older than the change, and
 * would undo it on the screen. Every load does so by itself. Where the answer holds several things, each has its path.
 */
export async function askAgainIfChanged<Answer>(paths: string | string[], ask: () => Promise<Answer>): Promise<Answer> {
  for (let tries = 1; ; tries += 1) {
    const before = countChanges(paths);
    const answer = await ask();
    if (countChanges(paths) === before || tries === MOST_TRIES) return answer;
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
