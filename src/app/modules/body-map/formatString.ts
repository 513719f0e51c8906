/** "abs-lower" becomes "Abs Lower". */
export const formatString = (text: string | null | undefined): string | undefined =>
  text
    ? text
        .split('-')
        .map((word) => word.charAt(0).toUpperCase() + word.slice(1))
        .join(' ')
    : undefined;
