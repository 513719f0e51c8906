/** Of a stored text without its "&nbsp;": the id and the name. */
export const MENTION = /\[u=(\d+)\|(.*?)\]/g;

/** A stored text names people as "[u=42|Ann Lee]&nbsp;"; it is read, and edited, with "@Ann Lee". */
export const readMentions = (text: string | null | undefined): string =>
  (text ?? '').replaceAll('&nbsp;', '').replace(MENTION, '@$2');
