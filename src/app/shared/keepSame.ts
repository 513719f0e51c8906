type Parts = Record<string, unknown>;
const hasParts = (value: unknown): value is Parts => typeof value === 'object' && value !== null;

/**
 * The newer record, with the old objects wherever nothing has changed: components that read those aren't drawn again.
 */
export function keepSame<Value>(older: unknown, newer: Value): Value {
  if (older === newer || !hasParts(older) || !hasParts(newer) || Array.isArray(older) !== Array.isArray(newer))
    return newer;
  const parts = Object.entries(newer).map(([key, part]) => [key, keepSame(older[key], part)] as const);
  const isSame = parts.length === Object.keys(older).length && parts.every(([key, part]) => part === older[key]);
  if (isSame) return older as Value;
  return (Array.isArray(newer) ? parts.map(([, part]) => part) : Object.fromEntries(parts)) as Value;
}
