/** Finds a mention in a stored text, with the person's id and name. */
export const MENTION = /\[u=(\d+)\|(.*?)\]/g;

/** A stored text names people as "[u=42|Ann Lee]&nbsp;"; it is read, and edited, with "@Ann Lee". */
export const readMentions = (text: string | null | undefined): string =>
  (text ?? '').replaceAll('&nbsp;', '').replace(MENTION, '@$2');
