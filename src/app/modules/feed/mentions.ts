import { MENTION } from '@/shared/text/readMentions';

/** A person who is named in a text, and the index of the "@". */
type Mention = { id: number; name: string; at: number };

/** A text that is being written, with its mentions. */
export type Written = {
  text: string;
  mentions: Mention[];
  /** The end of the text typed last. */
  caret: number;
};

export const nothingWritten: Written = { text: '', mentions: [], caret: 0 };

/** A stored text, ready to edit. */
export function readWritten(stored: string | null | undefined): Written {
  const mentions: Mention[] = [];
  let moved = 0;
  const text = (stored ?? '').replaceAll('&nbsp;', '').replace(MENTION, (markup, id, name, place) => {
    mentions.push({ id: Number(id), name, at: place + moved });
    moved += name.length + 1 - markup.length;
    return `@${name}`;
  });
  return { text, mentions, caret: 0 };
}

/** The text after a key press. Mentions move along with it. Without its "@" a mention is removed. */
export function typeText({ text: before, mentions }: Written, text: string): Written {
  const shorter = Math.min(before.length, text.length);
  let start = 0;
  while (start < shorter && before[start] === text[start]) start++;
  let end = 0;
  while (end < shorter && before.at(-1 - end) === text.at(-1 - end)) end++;
  const moved = text.length - before.length;
  return {
    text,
    mentions: mentions.flatMap((mention) => {
      const { at, name } = mention;
      // Either of two equal names may have been deleted: the mention stays where its name still stands.
      const places = [...(at < start ? [at] : []), ...(at >= before.length - end ? [at + moved] : [])];
      const place = places.find((one) => text.startsWith(`@${name}`, one)) ?? places[0];
      return place === undefined ? [] : { ...mention, at: place };
    }),
    caret: text.length - Math.min(end, shorter - start),
  };
}

/** The name that is being typed, from two letters on. */
export const typedName = ({ text, caret }: Written) => /(?:^|\s)@(\S{2,})$/.exec(text.slice(0, caret))?.[1];

/** Characters that need a space between them and the name before. */
const WORD = /^[\p{L}\p{N}@#]/u;

/** Replaces the name that is being typed by a mention of the person. */
export function mention(written: Written, { id, first, last }: { id: number; first: string; last: string }): Written {
  const { text, caret } = written;
  const at = caret - (typedName(written)?.length ?? 0) - 1;
  const name = `${first} ${last}`;
  const rest = text.slice(caret);
  const changed = typeText(written, `${text.slice(0, at)}@${name}${WORD.test(rest) ? ' ' : ''}${rest}`);
  return {
    text: changed.text,
    mentions: [...changed.mentions.filter((other) => other.at !== at), { id, name, at }],
    caret: at + name.length + 1,
  };
}

/**
 * The text to send. A changed name becomes plain text, and so does a second mention of the same person. Letters right
 * behind a name don't change it: not every language puts a space there.
 */
export function storedText({ text, mentions }: Written): string {
  const named = new Set<number>();
  let stored = '';
  let end = 0;
  for (const { id, name, at } of [...mentions].sort((a, b) => a.at - b.at)) {
    if (!text.startsWith(`@${name}`, at) || at < end || named.has(id)) continue;
    named.add(id);
    stored += `${text.slice(end, at)}[u=${id}|${name}]&nbsp;`;
    end = at + 1 + name.length;
  }
  return stored + text.slice(end);
}
