import axios, { AxiosError, type AxiosInstance, type AxiosRequestConfig, type AxiosResponse } from 'axios';
import { Platform } from 'react-native';

import { appVersion, phone } from './phone';
import { laidOver, readAs, type Schema } from './schema';
import { settings } from './settings';

const headers = {
  'Content-Type': 'application/json',
  'Access-Control-Allow-Headers': 'sentry-trace',
  'client-id': settings.clientId,
  'client-secret': settings.clientSecret,
  AppVersion: appVersion,
  Platform: `React Native ${phone === 'ios' ? 'iOS' : 'Android'}`,
  // Otherwise Android keeps the answers in files, also after a sign-out. For iPhones see WebDataModule.swift. Browsers
  // may not send this header.
  ...(Platform.OS === 'android' && { 'Cache-Control': 'no-store' }),
};
const openHeaders = { ...headers, 'Access-Control-Allow-Origin': '*' };

/** A page of something between, such as a hotel's sign-in. */
export const isPage = (data: unknown) => typeof data === 'string' && /^\s*</.test(data);

/** An answer without data comes from something between, or was cut off. It counts as none. */
const noAnswer = ({ config }: AxiosResponse) =>
  new AxiosError('No answer of the service', AxiosError.ERR_BAD_RESPONSE, config);

/** What the service answers: `readAnswer(list(Quote), await authedClient.get(path))`. */
export function readAnswer<Value>(schema: Schema<Value>, answer: AxiosResponse<unknown>): Value {
  const value = readAs(schema, answer.data);
  if (value === undefined) throw noAnswer(answer);
  return value;
}

/**
 * A record after a change: the one `held` with the `members` that were to change, and over it the answer. That may lack what
 * has not changed, and what is off or empty by now.
 */
export const readChanged = <Value>(
  schema: Schema<Value>,
  held: unknown,
  members: object,
  answer: AxiosResponse<unknown>,
): Value => readAnswer(schema, { ...answer, data: laidOver(laidOver(held, members), answer.data) });

type Listener = (hasPage: boolean) => void;
const listeners = new Set<Listener>();

/** Calls whenever the app asks the service for something, and when a page came in place of the answer. */
export function onRequest(listener: Listener): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** For requests that don't go through the clients, such as those for pictures. */
export function noteRequest(hasPage = false) {
  for (const listener of listeners) listener(hasPage);
}

type Answer = Promise<AxiosResponse<unknown>>;
type Ask = (path: string, config?: AxiosRequestConfig) => Answer;
type Send = (path: string, body?: unknown, config?: AxiosRequestConfig) => Answer;
/** What comes from outside is unknown until a schema has read it. */
export type Client = Pick<AxiosInstance, 'defaults' | 'interceptors'> & {
  get: Ask;
  delete: Ask;
  post: Send;
  put: Send;
  patch: Send;
  request: (config: AxiosRequestConfig) => Answer;
};

function createClient(own: Record<string, string>): Client {
  // Tokens say who asks, so no cookies: for those Android would first load its browser.
  const client = axios.create({ baseURL: settings.apiUrl, headers: own, timeout: 30_000, withCredentials: false });
  client.interceptors.request.use((request) => {
    noteRequest();
    return request;
  });
  client.interceptors.response.use((answer) => {
    if (!isPage(answer.data)) return answer;
    noteRequest(true);
    throw noAnswer(answer);
  });
  return client;
}

/** Every request of a signed-in user. */
export const authedClient = createClient(headers);

/** Sign-in, single sign-on, Dora-Vida and registration. */
export const loginClient = createClient(openHeaders);
/** Forgotten passwords. */
export const resetClient = createClient({
  ...openHeaders,
  client_id: settings.clientId,
  client_secret: settings.clientSecret,
});

/** URL-encoded text of a flat record. A blank becomes %20. */
export const encode = (record: Record<string, string | number | boolean>) =>
  Object.entries(record)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(value)}`)
    .join('&');

/** For a body that is encoded already. */
export const FORM = { headers: { 'Content-Type': 'application/x-www-form-urlencoded' } };
