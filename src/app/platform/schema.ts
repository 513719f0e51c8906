import { reportError } from './crashReporting';

/** Nothing can stand in for the missing value. */
const NONE = Symbol('none');
type None = typeof NONE;

/**
 * Says what a part of an answer is. It takes what the app can use, and puts something empty in the place of what is missing,
 * null or of another kind: so the types hold, whatever the service sends.
 */
export type Schema<Value> = {
  read: (sent: unknown) => Value | None;
  /** Stands for what can't be read. */
  empty: () => Value | None;
  /** What is of this type is taken as it is. Most members are: long lists come through in no time. */
  type?: 'string' | 'number' | 'boolean';
};
/** What a schema gives: `interface Quote extends TypeOf<typeof Quote> {}`. */
export type TypeOf<Of> = Of extends Schema<infer Value> ? Value : never;

const isMissing = (sent: unknown) => sent === undefined || sent === null;
const hasMembers = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
/** Some services write an empty list as `{}`, an empty record as `[]`, and either as nothing at all. */
const isNothing = (sent: unknown) =>
  isMissing(sent) || sent === '' || (typeof sent === 'object' && !Object.keys(sent as object).length);

function take<Value>(schema: Schema<Value>, sent: unknown): Value | None {
  const value = isMissing(sent) ? NONE : schema.read(sent);
  return value === NONE ? schema.empty() : value;
}

/** The same schema, with `other` for a missing value. */
const or = <Value, Other>(schema: Schema<Value>, other: Other | None): Schema<Value | Other> => ({
  ...schema,
  empty: () => other,
});

// ---- values

/** "" without a value. */
export const text: Schema<string> = {
  read: (sent) => (typeof sent === 'string' ? sent : typeof sent === 'number' ? String(sent) : NONE),
  empty: () => '',
  type: 'string',
};

/** 0 without a value. Services send some numbers as texts. */
export const number: Schema<number> = {
  read: (sent) => {
    const value = typeof sent === 'string' && sent.trim() ? Number(sent) : sent;
    return typeof value === 'number' && Number.isFinite(value) ? value : NONE;
  },
  empty: () => 0,
  type: 'number',
};

/** False without a value. Some services say yes by a word or a date, and no by "0" or an empty date. */
export const flag: Schema<boolean> = {
  read: (sent) => !isNothing(sent) && !/^(0|f(alse)?|no?|off|0000-.*)$/i.test(String(sent)),
  empty: () => false,
  type: 'boolean',
};

/**
 * 0 without a value. One with letters passes as it was sent, though its type says number: ids are compared and sent back,
 * and lists do without their order.
 */
export const idOrZero: Schema<number> = {
  ...number,
  read: (sent) =>
    typeof sent === 'string' && sent && String(Number(sent)) !== sent ? (sent as never) : number.read(sent),
};

/** What is shown or sent as it is. */
export const textOrNumber: Schema<string | number> = {
  read: (sent) => (typeof sent === 'string' || typeof sent === 'number' ? sent : NONE),
  empty: () => '',
};

/** One of these. The first stands for all others. */
export const oneOf = <const Value extends string | number | boolean>(
  ...values: readonly [Value, ...Value[]]
): Schema<Value> => ({
  read: (sent) =>
    values.find((value) => value === sent || (typeof value === 'number' && value === Number(sent))) ?? NONE,
  empty: () => values[0],
});

/** For what comes in two forms: the first that fits counts. */
export const either = <One, Other>(one: Schema<One>, other: Schema<Other>): Schema<One | Other> => ({
  read: (sent) => {
    const value = one.read(sent);
    return value === NONE ? other.read(sent) : value;
  },
  empty: other.empty,
});

// ---- how much of it has to be there

/** Undefined without a value. */
export const maybe = <Value>(schema: Schema<Value>) => or(schema, undefined);
/** Null without a value. */
export const orNull = <Value>(schema: Schema<Value>) => or(schema, null);
/** Without a value the whole record counts as missing. */
export const needed = <Value>(schema: Schema<Value>) => or<Value, never>(schema, NONE);
export const id = needed(idOrZero);

// ---- records and lists

type Members = Record<string, Schema<unknown>>;
type MaybeIn<Of> = { [Name in keyof Of]: undefined extends TypeOf<Of[Name]> ? Name : never }[keyof Of];
type Values<Of, Names extends keyof Of> = { [Name in Names]: TypeOf<Of[Name]> };
type Joined<Of> = { [Name in keyof Of]: Of[Name] } & {};
type RecordOf<Of> = Joined<Values<Of, Exclude<keyof Of, MaybeIn<Of>>> & Partial<Values<Of, MaybeIn<Of>>>>;

/** Members that it doesn't name stay as they were sent, null too. */
export function record<Of extends Members>(members: Of): Schema<RecordOf<Of>> {
  const names = Object.keys(members);
  const schemas = Object.values(members);
  const read = (before: unknown) => {
    if (!hasMembers(before)) return NONE;
    // Most records need no change, and then no copy.
    let whole = before;
    for (let place = 0; place < names.length; place += 1) {
      const name = names[place] as string;
      const schema = schemas[place] as Schema<unknown>;
      const member = before[name];
      if (typeof member === schema.type) continue;
      const value = take(schema, member);
      if (value === NONE) return NONE;
      if (value === member) continue;
      if (whole === before) whole = { ...before };
      whole[name] = value;
    }
    return whole as RecordOf<Of>;
  };
  return { read, empty: () => read({}) };
}

/** A record with any names, whose values are all alike. */
export const byName = <Member>(member: Schema<Member>): Schema<Record<string, Member>> => ({
  read: (sent) => {
    if (!hasMembers(sent)) return NONE;
    const members = Object.entries(sent).map(([name, value]) => [name, take(member, value)]);
    return Object.fromEntries(members.filter(([, value]) => value !== NONE));
  },
  empty: () => ({}),
});

/** For lists of which rows were left out: how many were sent. */
const counts = new WeakMap<object, number>();
/** How many rows the service has sent. A page that was full stays full, though a row of it could not be read. */
export const countSent = (rows: unknown[]) => counts.get(rows) ?? rows.length;
/** Rows that were made of others count like these. */
export function countedAs<Row>(others: unknown[], rows: Row[]): Row[] {
  counts.set(rows, countSent(others));
  return rows;
}

/** A record without its id is left out, and reported. */
export const list = <Row>(row: Schema<Row>): Schema<Row[]> => ({
  read: (sent) => {
    if (!Array.isArray(sent)) return NONE;
    let rows: unknown[] = sent;
    for (let place = 0; place < sent.length; place += 1) {
      const value = take(row, sent[place]);
      if (value === sent[place] && rows === sent) continue;
      if (rows === sent) rows = sent.slice(0, place);
      if (value !== NONE) rows.push(value);
    }
    if (rows.length < sent.length) {
      reportError(new Error('Rows of an answer could not be read'), { count: sent.length - rows.length });
      counts.set(rows, sent.length);
    }
    return rows as Row[];
  },
  empty: () => [],
});

/** What was sent, as the schema has it. Undefined if it is no such thing. */
export function readAs<Value>(schema: Schema<Value>, sent: unknown): Value | undefined {
  const value = isNothing(sent) ? schema.empty() : schema.read(sent);
  return value === NONE ? undefined : value;
}

/** A record with the members of another: what that lacks stays as it was, at any depth. */
export function laidOver(before: unknown, after: unknown): unknown {
  if (!hasMembers(before)) return after === undefined ? before : after;
  if (!hasMembers(after)) return before;
  const changed = Object.entries(after).map(([name, member]) => [name, laidOver(before[name], member)]);
  return { ...before, ...Object.fromEntries(changed) };
}
