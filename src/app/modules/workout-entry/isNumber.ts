/** Whether a typed text is a number, with a comma or a point. */
export function isNumber(value: unknown): boolean {
  const text = String(value ?? '')
    .replaceAll('.', '')
    .replace(',', '.');
  return !Number.isNaN(Number.parseFloat(text)) && Number.isFinite(Number(text));
}
