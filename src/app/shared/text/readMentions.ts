/** A mention in a stored text, with the person's id and name. */
export const MENTION = /\[u=(\d+)\|(.*?)\]/g;

/** Stored texts name people as "[u=42|Ann Lee]&nbsp;". Readers and writers see "@Ann Lee". */
export const readMentions = (text: string | null | undefined): string =>
  (text ?? '').replaceAll('&nbsp;', '').replace(MENTION, '@$2');
