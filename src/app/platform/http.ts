import axios, { type AxiosInstance } from 'axios';

import { appVersion, phone } from './phone';
import { settings } from './settings';

const headers = {
  'Content-Type': 'application/json',
  'Access-Control-Allow-Headers': 'sentry-trace',
  'client-id': settings.clientId,
  'client-secret': settings.clientSecret,
  AppVersion: appVersion,
  Platform: `React Native ${phone === 'ios' ? 'iOS' : 'Android'}`,
};
const openHeaders = { ...headers, 'Access-Control-Allow-Origin': '*' };

const createClient = (own: Record<string, string>): AxiosInstance =>
  axios.create({ baseURL: settings.apiUrl, headers: own, timeout: 30_000 });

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

/** Form text of a flat record, in its order. A blank becomes %20. */
export const encode = (record: Record<string, string | number | boolean>) =>
  Object.entries(record)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(value)}`)
    .join('&');

/** For a body that is form text already. */
export const FORM = { headers: { 'Content-Type': 'application/x-www-form-urlencoded' } };
