import { createServer, type IncomingHttpHeaders, type IncomingMessage } from 'node:http';
import type { AddressInfo, Socket } from 'node:net';

import { Answer, failure, forced, send, sparse, success } from './answer';
import { readBody } from './body';
import { createData } from './data';
import { relayTyping } from './features/messaging';
import { type LoggedRequest, logEntry, socketEntry } from './requestLog';
import { createRouter } from './router';
import { routes } from './routes';
import { Rules, type TestRule } from './rules';
import { openSockets, type SocketEvent } from './sockets';

export type { LoggedRequest, SocketEvent, TestRule };

export type Service = {
  /** With the closing slash. */
  url: string;
  /** Of the links that open the app. */
  scheme: string;
  addRule(rule: TestRule): void;
  clearRules(): void;
  /** Oldest first. */
  requests(): LoggedRequest[];
  clearRequests(): void;
  /** Ends tokens (`revoke`: refresh tokens too) of one user or of all. `expiresIn`: seconds that later ones last. */
  tokens(change: { action?: 'expire' | 'revoke'; userId?: number; expiresIn?: number }): void;
  /** Demo data again. With `now` (ISO 8601) the clock stands there. */
  reset(options?: { now?: string }): void;
  /** Returns the number of links that it reached. */
  sendSocketEvent(event: SocketEvent): number;
  close(): Promise<void>;
};

type Options = {
  /** 0: any free one. */
  port?: number;
  host?: string;
  scheme?: string;
};

const answer = createRouter(routes);

/** By the global clock, which a test in the same process may hold still. */
const wait = (delay: number) => new Promise((resolve) => setTimeout(resolve, delay).unref());

export async function startService({ port = 0, host, scheme = 'pelidor' }: Options = {}): Promise<Service> {
  let data = createData();
  let log: LoggedRequest[] = [];
  const rules = new Rules();
  const connections = new Set<Socket>();

  /** The app of every other user meets a service that sends as little as it may. */
  const getsLeast = ({ platform, authorization = '' }: IncomingHttpHeaders) =>
    platform !== undefined && Number(data.tokens.userOfAccess(authorization.replace('Bearer ', ''))) % 2 === 1;

  const server = createServer(async (request, response) => {
    const entry = logEntry(request);
    const result = await answerTo(request, entry).catch(failure);
    if (!result || request.socket.destroyed) return request.socket.destroy();
    entry.status = result.status;
    send(response, result, data.clock());
  });
  server.on('connection', (connection) => {
    connections.add(connection);
    connection.on('close', () => connections.delete(connection));
  });

  /** Nothing, when the connection shall close without an answer. */
  async function answerTo(request: IncomingMessage, entry: LoggedRequest) {
    const { method, query } = entry;
    const { headers } = request;
    const path = entry.path.replace(/\/+$/, '');
    const isSwitch = path.startsWith('/_test/');
    const dataAtStart = data;
    if (method === 'OPTIONS') return new Answer(204);
    if (!isSwitch) log.push(entry);

    const body = await readBody(request, entry);
    const rule = isSwitch ? undefined : rules.take(method, path);
    if (rule?.delayMs) await wait(rule.delayMs);
    if (rule?.drop) return undefined;
    if (rule?.lose) request.socket.destroy();
    else if (rule?.status && !rule.done) return forced(rule.status, rule);
    const result = answer({ method, path, query, headers, body }, dataAtStart, service);
    if (rule?.status) return forced(rule.status, rule);
    return success(rule?.sparse || getsLeast(headers) ? sparse(result) : result, headers.host);
  }

  const sockets = openSockets(server, {
    userOf: (token) => data.tokens.userOfAccess(token),
    onEvent: (path, payload, userId) => {
      log.push(socketEntry(path, payload));
      if (path === '/messaging/isTyping' && userId !== undefined) relayTyping(payload, userId, data, service);
    },
  });

  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, host, resolve);
  });

  const service: Service = {
    url: `http://localhost:${(server.address() as AddressInfo).port}/`,
    scheme,
    addRule: (rule) => rules.add(rule),
    clearRules: () => rules.clear(),
    requests: () => log,
    clearRequests: () => {
      log = [];
    },
    tokens: ({ action, userId, expiresIn }) => {
      if (action) data.tokens.end(action, userId);
      if (expiresIn !== undefined) data.tokens.lifetime = expiresIn;
    },
    reset: ({ now } = {}) => {
      data = createData(now ? new Date(now) : undefined);
      data.tokens.end('revoke');
      log = [];
      rules.clear();
      sockets.dropAll();
    },
    sendSocketEvent: sockets.send,
    close: async () => {
      for (const connection of connections) connection.destroy();
      await sockets.close();
    },
  };
  return service;
}
