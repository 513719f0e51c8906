export type RichPart = {
  text: string;
  kind?: 'address' | 'mention' | 'hashtag';
  /** The whole text, if this one has been cut. */
  whole?: string;
};

/**
 * Web addresses, without the full stop or comma that may follow one. Those with an "@", which can hide another site,
 * don't count.
 */
const ADDRESS = /(?:https?:\/\/|www\.)(?![^\s/?#]*@)\S*[^\s.,;:!?)\]'"]/;
const MENTION = /@[a-z]+ [a-z]+/;
const HASHTAG = /#[\p{L}\p{M}\p{N}_]+/u;

const withHashtags = new RegExp(`(${ADDRESS.source})|(${MENTION.source})|(${HASHTAG.source})`, 'giu');
const withoutHashtags = new RegExp(`(${ADDRESS.source})|(${MENTION.source})`, 'gi');

/** A text in parts: web addresses, names that are mentioned, hashtags, and what stands between them. */
export function richParts(text: string, hasHashtags: boolean): RichPart[] {
  const parts: RichPart[] = [];
  let end = 0;
  for (const { 0: found, 1: address, 2: mention, index } of text.matchAll(
    hasHashtags ? withHashtags : withoutHashtags,
  )) {
    if (index > end) parts.push({ text: text.slice(end, index) });
    parts.push({ text: found, kind: address ? 'address' : mention ? 'mention' : 'hashtag' });
    end = index + found.length;
  }
  if (end < text.length) parts.push({ text: text.slice(end) });
  return parts;
}

/** The first parts, cut after so many characters. */
export function cutParts(parts: RichPart[], endsAt: number): RichPart[] {
  let start = 0;
  return parts.flatMap((part) => {
    const text = part.text.slice(0, Math.max(0, endsAt - start));
    start += part.text.length;
    return text ? { ...part, text, whole: part.text } : [];
  });
}
