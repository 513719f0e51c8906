import { io, type Socket } from 'socket.io-client';

import { settings } from './settings';

const sockets = new Map<string, Socket>();

/** The one socket of a namespace. It reconnects by itself, with growing pauses, until it is told to disconnect. */
export function liveSocket(namespace: string): Socket {
  const address = settings.socketApiUrl + namespace;
  const known = sockets.get(address);
  if (known) return known;
  const socket = io(address, {
    autoConnect: false,
    randomizationFactor: 0.5,
    reconnectionDelay: 1000,
    reconnectionDelayMax: 5000,
    transports: ['websocket'],
  });
  sockets.set(address, socket);
  return socket;
}
