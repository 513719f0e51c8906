/** What screen readers say of a row, with a pause between its parts. */
export const readAloud = (...parts: (string | false | undefined)[]) => parts.filter(Boolean).join(', ');
