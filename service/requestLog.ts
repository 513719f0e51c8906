import type { IncomingMessage } from 'node:http';

export type LoggedRequest = {
  time: string;
  method: string;
  /** Path and query as received. */
  path: string;
  query: string;
  headers: Record<string, string>;
  /** Raw text; of a multipart body a JSON list of its fields, files without their content. */
  body: string;
  /** null: dropped or still open. */
  status: number | null;
};

export function logEntry({ method = '', url = '', headers }: IncomingMessage): LoggedRequest {
  const [path = '', ...query] = url.split('?');
  return {
    time: new Date().toISOString(),
    method,
    path,
    query: query.join('?'),
    headers: Object.fromEntries(Object.entries(headers).map(([name, value]) => [name, String(value)])),
    body: '',
    status: null,
  };
}

/** What a client sends on a socket, in the same form. */
export const socketEntry = (path: string, payload: unknown): LoggedRequest => ({
  time: new Date().toISOString(),
  method: 'SOCKET',
  path,
  query: '',
  headers: {},
  body: JSON.stringify(payload) ?? '',
  status: 200,
});
