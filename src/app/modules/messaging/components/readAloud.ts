/** A row's text for screen readers, with a pause between its parts. */
export const readAloud = (...parts: (string | false | undefined)[]) => parts.filter(Boolean).join(', ');
