import type { Draft } from '@/store/drafts';

import { confirm } from '../feedback/alerts';

const trimmed = (value: unknown) => (typeof value === 'string' ? value.trim() : value);

/** The texts that somebody else has saved since the change was begun: neither those it was begun on nor its own. */
export const newerTexts = ({ values, over = {}, unanswered }: Draft, newest: object): string[] =>
  Object.entries(newest).flatMap(([name, text]) => {
    const known = [over, values, unanswered?.values ?? {}].map((one) => trimmed(one[name as never]));
    return typeof text === 'string' && name in values && name in over && !known.includes(text.trim()) ? text : [];
  });

/** Enough to recognise a text. */
const MOST = 300;

/** Asks which text counts, if there are newer ones. Resolves to whether it is the user's own. */
export function askWhichText(newer: string[]): Promise<boolean> {
  const text = newer.join('\n');
  return confirm({
    title: 'Changed Elsewhere',
    message: `This text was also changed elsewhere. It now says:

“${text.length > MOST ? `${text.slice(0, MOST)}…` : text}”

Do you want to keep that or use yours?`,
    confirm: 'Use Mine',
    cancel: 'Keep That',
    mustAnswer: true,
  });
}
