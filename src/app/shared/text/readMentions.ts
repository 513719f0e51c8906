/** A stored text names people as "[u=42|Ann Lee]&nbsp;"; it is read, and edited, with "@Ann Lee". */
export const readMentions = (text: string | null | undefined): string =>
  (text ?? '').replaceAll('&nbsp;', '').replace(/\[u=\d+\|(.*?)\]/g, '@$1');
