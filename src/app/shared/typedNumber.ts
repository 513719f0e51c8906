// Numbers as people type them, with a decimal comma or point. They are kept and sent as typed.

type Column = { valueType: string };

export const isNumeric = ({ valueType }: Column) => valueType === 'FLOAT' || valueType === 'INTEGER';

/** Phones set to Arabic or Persian have a number pad of their own: "٣٫٥". */
export const inLatinDigits = (text: string) =>
  text.replace(/[٠-٩۰-۹]/g, (digit) => String(digit.charCodeAt(0) % 16)).replace('٫', '.');

/** "1,234.5": a sign between thousands is no decimal sign if the other one follows. */
const withoutThousands = (text: string) =>
  text.replace(/^[1-9]\d{0,2}([.,])\d{3}(\1\d{3})*(?!\1)(?=[.,])/, (thousands) => thousands.replace(/\D/g, ''));

/** What a column accepts of a text: a numeric one only digits and the first decimal sign. */
export const typedInto = (column: Column, text: string) =>
  isNumeric(column) ? withoutThousands(inLatinDigits(text)).replace(/[^\d.,]|(?<=[.,].*)[.,]/g, '') : text;

/** Whether only a decimal sign has been typed so far. */
export const isUnfinished = (text: string) => /^[.,]$/.test(text);

/** The number that was typed, or NaN. */
export const readNumber = (text: string) => (text ? Number(text.replace(',', '.')) : Number.NaN);

/** Adds to a typed number and keeps its decimal sign: "62,5" and 5 give "67,5". */
export function plus(number: string, step: number): string {
  const sum = Number((readNumber(number) + step).toFixed(3));
  return Number.isNaN(sum) ? number : String(sum).replace('.', number.includes(',') ? ',' : '.');
}
