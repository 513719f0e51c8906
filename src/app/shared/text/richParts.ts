export type RichPart = { text: string; kind?: 'address' | 'mention' | 'hashtag' };

/** A sentence's own sign after an address is no part of it. */
const ADDRESS = /(?:https?:\/\/|www\.)\S*[^\s.,;:!?)\]'"]/;
const MENTION = /@[a-z]+ [a-z]+/;
const HASHTAG = /#\w+/;

const withHashtags = new RegExp(`(${ADDRESS.source})|(${MENTION.source})|(${HASHTAG.source})`, 'gi');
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
