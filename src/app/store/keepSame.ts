type Parts = Record<string, unknown>;
const hasParts = (value: unknown): value is Parts => typeof value === 'object' && value !== null;
const idOf = (value: unknown) => (hasParts(value) ? value.id : undefined);

/**
 * The newer record, with the old objects wherever nothing has changed, so that their components aren't drawn again.
 * Every answer goes through it, so it creates as little as possible.
 */
export function keepSame<Value>(older: unknown, newer: Value): Value {
  if (older === newer || !hasParts(older) || !hasParts(newer) || Array.isArray(older) !== Array.isArray(newer))
    return newer;
  if (Array.isArray(newer)) return keepRows(older as unknown as unknown[], newer) as Value;
  const names = Object.keys(newer);
  const kept: Parts = {};
  let isSame = names.length === Object.keys(older).length;
  for (const name of names) {
    kept[name] = keepSame(older[name], newer[name]);
    isSame &&= name in older && kept[name] === older[name];
  }
  return (isSame ? older : kept) as Value;
}

/** The old version of a row is the one with its id, which mostly stands in the same place. */
function keepRows(older: unknown[], newer: unknown[]): unknown[] {
  let byId: Map<unknown, unknown> | undefined;
  const before = (row: unknown, place: number) => {
    const id = idOf(row);
    if (id === undefined || id === idOf(older[place])) return older[place];
    byId ??= new Map(older.map((one) => [idOf(one), one]));
    return byId.get(id);
  };
  const kept = newer.map((row, place) => keepSame(before(row, place), row));
  return kept.length === older.length && kept.every((row, place) => row === older[place]) ? older : kept;
}
