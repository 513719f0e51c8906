import type { IncomingHttpHeaders } from 'node:http';

import type { Service } from '.';
import type { Data } from './data';
import { membershipIn, type Organisation, type Person } from './people';
import { refuse } from './refusal';

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

type ParamNames<Path extends string> = Path extends `${string}:${infer Name}/${infer Rest}`
  ? Name | ParamNames<Rest>
  : Path extends `${string}:${infer Name}`
    ? Name
    : never;

type Params<Path extends string> = {
  [Name in ParamNames<Path>]: Name extends 'acc' | 'id' | `${string}Id` | `${string}Num` ? number : string;
};

type PublicRequest<Path extends string = never> = {
  params: Params<Path>;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  body: unknown;
  data: Data;
  service: Service;
};

export type SignedInRequest<Path extends string = never> = PublicRequest<Path> & {
  /** Who asks. */
  user: Person;
  /** The organisation in the path, else the user's current one. */
  organisation: Organisation;
  /** Whose data is asked for: the user of the path, else who asks. */
  target: Person;
};

export type Route = { method: Method; path: string; isPublic: boolean; handle: (request: SignedInRequest) => unknown };

/**
 * A request of a signed-in user. What the handler returns is sent as JSON, `{}` for nothing.
 *
 * In the path `:acc`, `:id`, `:…Id` and `:…Num` stand for numbers, `:date` for a calendar day, all others for any text.
 * `{scope}` stands for both ways to a user's data, `/me/accounts/:acc` and `/accounts/:acc/users/:userId`.
 * Who may ask follows from the path alone, see `authorise`.
 */
export const route = <Path extends string>(
  method: Method,
  path: Path,
  handle: (request: SignedInRequest<Path>) => unknown,
): Route => ({ method, path, isPublic: false, handle: handle as Route['handle'] });

/** A request that needs no token. */
export const publicRoute = <Path extends string>(
  method: Method,
  path: Path,
  handle: (request: PublicRequest<Path>) => unknown,
): Route => ({ method, path, isPublic: true, handle: handle as Route['handle'] });

export type Asked = {
  method: string;
  /** Without a closing slash. */
  path: string;
  query: string;
  headers: IncomingHttpHeaders;
  body: unknown;
};

export function createRouter(routes: Route[]) {
  const entries = routes
    .flatMap((route) => pathsOf(route).map((path) => ({ route, pattern: patternOf(path), order: orderOf(path) })))
    .sort((a, b) => (a.order < b.order ? -1 : 1));

  return ({ method, path, query, headers, body }: Asked, data: Data, service: Service) => {
    const { authorization = '' } = headers;
    for (const { route, pattern } of entries) {
      const found = route.method === (method === 'HEAD' ? 'GET' : method) && pattern.exec(path);
      if (!found) continue;
      const params = valuesOf(found.groups);
      const request = { params, query: new URLSearchParams(query), headers, body, data, service };
      if (route.isPublic) return route.handle(request as SignedInRequest);
      const userId = data.tokens.userOfAccess(authorization.replace(/^Bearer /i, ''));
      const user = data.people.find(({ id }) => id === userId) ?? refuse(401, 'Please sign in again');
      return route.handle({ ...request, user, ...authorise(data, user, path, params) });
    }
    return refuse(404, 'Unknown address');
  };
}

const pathsOf = ({ path }: Route) =>
  path.startsWith('{scope}')
    ? ['/me/accounts/:acc', '/accounts/:acc/users/:userId'].map((scope) => path.replace('{scope}', scope))
    : [path];

/** Fixed words win over parameters: "~" comes after every letter. */
const orderOf = (path: string) => path.replace(/:\w+/g, '~');

const isNumber = (name: string) => /^(acc|id|\w+(Id|Num))$/.test(name);

const patternOf = (path: string) =>
  new RegExp(
    `^${path.replace(/:(\w+)/g, (_, name: string) => {
      const form = isNumber(name) ? '\\d+' : name === 'date' ? '\\d{4}-\\d\\d-\\d\\d' : '[^/]+';
      return `(?<${name}>${form})`;
    })}$`,
  );

const valuesOf = (groups: Record<string, string> = {}) =>
  Object.fromEntries(
    Object.entries(groups).map(([name, value]) => [name, isNumber(name) ? Number(value) : decode(value)]),
  );

function decode(value: string) {
  try {
    return decodeURIComponent(value);
  } catch {
    return refuse(400, 'The address cannot be read');
  }
}

const forCoaches = /^\/accounts\/\d+\/(journals|calendars)(\/|$)/;

/** The rights of every path: members only; another user's data, journals and calendars for coaches only. */
function authorise(data: Data, user: Person, path: string, params: { acc?: number; userId?: number }) {
  const { acc = user.accountCode, userId = user.id } = params;
  const organisation = data.organisations.find(({ accountCode }) => accountCode === acc);
  const membership = membershipIn(acc, user);
  if (!organisation || !membership) return refuse(403, 'You are not a member of this organization');
  if (!membership.admin && (userId !== user.id || forCoaches.test(path)))
    return refuse(403, 'Only coaches may do this');
  const target = data.people.find((person) => person.id === userId && membershipIn(acc, person));
  return { organisation, target: target ?? refuse(404, 'No such user') };
}
