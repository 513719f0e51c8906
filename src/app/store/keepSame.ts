type Parts = Record<string, unknown>;
const hasParts = (value: unknown): value is Parts => typeof value === 'object' && value !== null;
const idOf = (value: unknown) => (hasParts(value) ? value.id : undefined);

/** The old version of a part: in lists the row with the same id, otherwise what is in the same place. */
function partsBefore(older: Parts): (key: string, part: unknown) => unknown {
  if (!Array.isArray(older)) return (key) => older[key];
  const rows = new Map(older.map((row) => [idOf(row), row]));
  return (key, part) => (idOf(part) === undefined ? older[Number(key)] : rows.get(idOf(part)));
}

/**
 * The newer record, with the old objects wherever nothing has changed: components that read those aren't drawn again.
 */
export function keepSame<Value>(older: unknown, newer: Value): Value {
  if (older === newer || !hasParts(older) || !hasParts(newer) || Array.isArray(older) !== Array.isArray(newer))
    return newer;
  const before = partsBefore(older);
  const parts = Object.entries(newer).map(([key, part]) => [key, keepSame(before(key, part), part)] as const);
  const isSame = parts.length === Object.keys(older).length && parts.every(([key, part]) => part === older[key]);
  if (isSame) return older as Value;
  return (Array.isArray(newer) ? parts.map(([, part]) => part) : Object.fromEntries(parts)) as Value;
}
