import type { Server as HttpServer } from 'node:http';
import { Server } from 'socket.io';

import { withHost } from './answer';

const namespaces = ['messaging', 'notifications'] as const;

export type SocketEvent = {
  namespace: (typeof namespaces)[number];
  /** "disconnect" drops the links instead. */
  event: string;
  payload?: unknown;
  /** Absent: everybody. */
  userId?: number;
};

type Listener = {
  userOf: (token: string) => number | undefined;
  onEvent: (path: string, payload: unknown, userId: number | undefined) => void;
};

export function openSockets(server: HttpServer, { userOf, onEvent }: Listener) {
  // A test's clock may run far ahead of the network: links must not die of it.
  const io = new Server(server, { transports: ['websocket'], serveClient: false, pingTimeout: 3_600_000 });

  for (const namespace of namespaces) {
    io.of(namespace).on('connection', (socket) => {
      socket.onAny((event: string, payload: unknown) => onEvent(`/${namespace}/${event}`, payload, socket.data.userId));
      socket.on('authentication', (payload?: { token?: string }) => {
        socket.data.userId = userOf(payload?.token ?? '');
        if (socket.data.userId !== undefined) socket.emit('authenticated');
      });
    });
  }

  const linksOf = (namespace: SocketEvent['namespace']) => [...io.of(namespace).sockets.values()];

  return {
    /** To the authenticated links only. Returns their number. */
    send({ namespace, event, payload, userId }: SocketEvent) {
      const links = linksOf(namespace).filter(
        ({ data }) => data.userId !== undefined && data.userId === (userId ?? data.userId),
      );
      for (const link of links) {
        const { host } = link.handshake.headers;
        // The connection, not the namespace: after that one the client would not come back by itself.
        if (event === 'disconnect') link.conn.close();
        else link.emit(event, payload && JSON.parse(withHost(payload, host)));
      }
      return links.length;
    },
    dropAll() {
      for (const link of namespaces.flatMap(linksOf)) link.conn.close();
    },
    close: () => io.close(),
  };
}
