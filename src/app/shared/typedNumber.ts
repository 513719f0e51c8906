// Numbers as people type them, with a decimal comma or point. They are kept and sent as typed.

type Column = { valueType: string };

export const isNumeric = ({ valueType }: Column) => valueType === 'FLOAT' || valueType === 'INTEGER';

/** What a column takes of a text: a numeric one only digits and the first decimal sign. */
export const typedInto = (column: Column, text: string) =>
  isNumeric(column) ? text.replace(/[^\d.,]|(?<=[.,].*)[.,]/g, '') : text;

/** A mere decimal sign is no number yet. */
export const isUnfinished = (text: string) => /^[.,]$/.test(text);

/** NaN for a text that is none. */
export const readNumber = (text: string) => (text ? Number(text.replace(',', '.')) : Number.NaN);

/** Written as the number is: "62,5" and 5 are "67,5". */
export function plus(number: string, step: number): string {
  const sum = Number((readNumber(number) + step).toFixed(3));
  return Number.isNaN(sum) ? number : String(sum).replace('.', number.includes(',') ? ',' : '.');
}
