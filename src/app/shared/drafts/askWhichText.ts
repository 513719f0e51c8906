import { type Draft, isSame } from '@/store/drafts';

import { confirm } from '../feedback/alerts';

const trimmed = (value: unknown) => (typeof value === 'string' ? value.trim() : value);

/** The texts that somebody else has saved since the change was begun: neither those it was begun on nor its own. */
export const newerTexts = ({ values, over = {}, unanswered }: Draft, newest: object): [name: string, text: string][] =>
  Object.entries(newest).filter(([name, text]) => {
    const known = [over, values, unanswered?.values ?? {}].map((one) => trimmed(one[name as never]));
    return typeof text === 'string' && name in values && name in over && !known.includes(text.trim());
  });

/** What goes with a text: who is named in it, and where it was typed last. */
export const OF_TEXT = ['mentions', 'caret'];

/** A photo or video is known by its id: the service may say more of it by now, such as its thumbnail. */
const known = (value: unknown) => (Array.isArray(value) ? value.map((one) => one?.id ?? one) : trimmed(value));

/** Whether the newest version has all that was changed. */
export const isIn = (newest: object, { values }: Pick<Draft, 'values'>) =>
  Object.entries(values).every(
    ([name, value]) => OF_TEXT.includes(name) || isSame(known(value), known(newest[name as never])),
  );

/** Enough to recognise a text. */
const MOST = 300;

/**
 * Asks which text counts, if there are newer ones. Resolves to the change, without its texts if the newer ones stay. With
 * that change he is not asked again about the same ones. `what` names the text, where its writer no longer sees it.
 */
export async function askWhichText(draft: Draft, newest: object, what = 'This text'): Promise<Draft> {
  const newer = newerTexts(draft, newest);
  if (!newer.length) return draft;
  const text = newer.map(([, one]) => one).join('\n');
  const isMine = await confirm({
    title: 'Changed Elsewhere',
    message: `${what} was also changed elsewhere. It now says:

“${text.length > MOST ? `${text.slice(0, MOST)}…` : text}”

Do you want to keep that or use yours?`,
    confirm: 'Use Mine',
    cancel: 'Keep That',
    mustAnswer: true,
  });
  const givenUp = isMine ? [] : [...newer.map(([name]) => name), ...OF_TEXT];
  return {
    ...draft,
    over: { ...draft.over, ...Object.fromEntries(newer) },
    values: Object.fromEntries(Object.entries(draft.values).filter(([name]) => !givenUp.includes(name))),
  };
}
