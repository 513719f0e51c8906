import type { IncomingMessage } from 'node:http';

import { refuse } from './refusal';

export type UploadedFile = { fileName: string; type: string; bytes: Buffer };

type Form = Record<string, string | UploadedFile>;

/** The body as a value; forms of both kinds become records. Its text goes into the log first, readable or not. */
export async function readBody(request: IncomingMessage, entry: { body: string }): Promise<unknown> {
  const type = request.headers['content-type'] ?? '';
  try {
    const chunks: Buffer[] = [];
    for await (const chunk of request) chunks.push(chunk);
    const bytes = Buffer.concat(chunks);
    if (type.startsWith('multipart/form-data')) {
      const form = await readForm(bytes, type);
      entry.body = describeForm(form);
      return form;
    }
    entry.body = bytes.toString();
    if (type.startsWith('application/x-www-form-urlencoded')) {
      return Object.fromEntries(new URLSearchParams(entry.body));
    }
    return entry.body ? JSON.parse(entry.body) : undefined;
  } catch {
    return refuse(400, 'The body cannot be read');
  }
}

async function readForm(bytes: Buffer<ArrayBuffer>, type: string) {
  const fields = await new Response(bytes, { headers: { 'content-type': type } }).formData();
  const form: Form = {};
  for (const [name, value] of fields as unknown as Iterable<[string, string | File]>) {
    form[name] =
      typeof value === 'string'
        ? value
        : { fileName: value.name, type: value.type, bytes: Buffer.from(await value.arrayBuffer()) };
  }
  return form;
}

const describeForm = (form: Form) =>
  JSON.stringify(
    Object.entries(form).map(([name, value]) =>
      typeof value === 'string'
        ? { name, value }
        : { name, fileName: value.fileName, type: value.type, size: value.bytes.length },
    ),
  );

// ---- what a handler expects of a body

type Check<T> = (value: unknown) => value is T;
type Fields<T> = { [Name in keyof T]-?: Check<T[Name]> };

export const text: Check<string> = (value) => typeof value === 'string';
export const filledText: Check<string> = (value): value is string => text(value) && value.trim() !== '';
export const number: Check<number> = (value) => typeof value === 'number';
export const flag: Check<boolean> = (value) => typeof value === 'boolean';
export const idList: Check<number[]> = (value): value is number[] => Array.isArray(value) && value.every(number);
export const file: Check<UploadedFile> = (value): value is UploadedFile =>
  Buffer.isBuffer((value as Partial<UploadedFile> | null)?.bytes);

export const oneOf =
  <const Values extends unknown[]>(...values: Values): Check<Values[number]> =>
  (value): value is Values[number] =>
    values.includes(value);

export const optional =
  <T>(check: Check<T>): Check<T | undefined> =>
  (value): value is T | undefined =>
    value === undefined || check(value);

export const record =
  <T extends object>(fields: Fields<T>): Check<T> =>
  (value): value is T =>
    typeof value === 'object' && value !== null && !wrongFields(value, fields).length;

/** The body, once it is as the fields say; a refusal that names the wrong ones otherwise. */
export function expectBody<T extends object>(body: unknown, fields: Fields<T>): T {
  const given = typeof body === 'object' && body !== null ? body : {};
  const wrong = wrongFields(given, fields);
  return wrong.length ? refuse(400, `Missing or wrong: ${wrong.join(', ')}`) : (given as T);
}

const wrongFields = <T extends object>(value: object, fields: Fields<T>) =>
  (Object.keys(fields) as (keyof T)[]).filter((name) => !fields[name]((value as T)[name]));
