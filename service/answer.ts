import type { ServerResponse } from 'node:http';

import { Refusal } from './refusal';
import type { TestRule } from './rules';

/** What a handler returns when its answer isn't simply a record to send as JSON with status 200. */
export class Answer {
  constructor(
    readonly status: number,
    readonly body: string | Buffer = '',
    readonly headers: Record<string, string> = {},
  ) {}
}

export const redirect = (address: string) => new Answer(302, '', { location: address });

const isEmpty = (value: unknown) => value === null || value === false || (Array.isArray(value) && !value.length);

/** Of these false says more than nothing at all: an entry that doesn't say so is not open to everybody. */
const alwaysSaid = ['isRegistered', 'private'];

/** The least that a record can hold: nothing that is empty, and numbers as texts. */
export function sparse(value: unknown): unknown {
  if (typeof value === 'number') return String(value);
  if (typeof value !== 'object' || value === null || value instanceof Answer) return value;
  if (Array.isArray(value)) return value.map(sparse);
  const members = Object.entries(value).filter(
    ([name, member]) => alwaysSaid.includes(name) || !(isEmpty(member) || member === undefined),
  );
  return Object.fromEntries(members.map(([name, member]) => [name, sparse(member)]));
}

const json = { 'content-type': 'application/json' };

export function success(result: unknown, host?: string) {
  if (result instanceof Answer) return result;
  // An empty list comes without a body.
  if (Array.isArray(result) && !result.length) return new Answer(204);
  return new Answer(200, withHost(result === undefined ? {} : result, host), json);
}

export function failure(error: unknown) {
  if (error instanceof Refusal) {
    return new Answer(error.status, JSON.stringify(error.body), { ...json, message: error.message });
  }
  console.error(error);
  return new Answer(500, '{}', { ...json, message: 'The service failed' });
}

export const forced = (status: number, { message, body = {} }: TestRule) =>
  new Answer(status, body === '' ? '' : JSON.stringify(body), { ...json, ...(message !== undefined && { message }) });

/**
 * Records name files and pages by path alone. Each client gets them at the host that it asked: a phone has its own
 * "localhost". What a record lacks comes as null.
 */
export const withHost = (value: unknown, host = 'localhost') =>
  JSON.stringify(value, (_, member) =>
    typeof member === 'string' && /^\/(files|help)\//.test(member) ? `http://${host}${member}` : (member ?? null),
  );

const openToBrowsers = {
  'access-control-allow-origin': '*',
  'access-control-allow-methods': 'GET, POST, PUT, PATCH, DELETE, OPTIONS',
  'access-control-allow-headers': [
    'authorization, content-type, client-id, client-secret, client_id, client_secret, appversion, platform',
    'access-control-allow-headers, access-control-allow-origin, x-pl-mobile-source, sentry-trace, baggage',
  ].join(', '),
  'access-control-expose-headers': 'date, message',
};

export function send(response: ServerResponse, { status, body, headers }: Answer, at: Date) {
  response.statusCode = status;
  // One connection for each request: on a kept one a browser would silently repeat a request that a test rule drops.
  response.setHeaders(
    new Map(Object.entries({ ...headers, ...openToBrowsers, connection: 'close', date: at.toUTCString() })),
  );
  response.end(body);
}
