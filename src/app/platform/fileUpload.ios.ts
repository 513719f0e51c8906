import axios, { type AxiosAdapter, AxiosError } from 'axios';

import type { FileForm } from './fileUpload';

/** In seconds, as for other requests. */
const PATIENCE = 30;

/**
 * Without a connection iOS goes on trying for days. This ends an upload that makes no progress while the app is in front:
 * behind another app the clock stands still.
 */
function endInVain() {
  const request = new AbortController();
  let waited = 0;
  const clock = setInterval(() => {
    waited += 1;
    if (waited > PATIENCE) request.abort();
  }, 1000);
  return {
    signal: request.signal,
    onProgress: ({ bytesSent, totalBytes }: { bytesSent: number; totalBytes: number }) => {
      // The service may take its time for an answer.
      waited = bytesSent < totalBytes ? 0 : -Infinity;
    },
    stop: () => clearInterval(clock),
  };
}

/**
 * Sends a file in place of axios, which has an iPhone hold all of it in its memory: a long video would end the app. This
 * way it is read in pieces, and goes on when the user turns to another app.
 */
export const fileUpload =
  ({ uri, ...form }: FileForm): AxiosAdapter =>
  async (config) => {
    const { File, UploadType } = await import('expo-file-system');
    const headers = config.headers.toJSON(true) as Record<string, string>;
    const { stop, ...end } = endInVain();
    const answer = await new File(uri)
      .upload(axios.getUri(config), { ...form, ...end, headers, uploadType: UploadType.MULTIPART })
      .catch((reason) => {
        throw new AxiosError(String(reason), AxiosError.ERR_NETWORK, config);
      })
      .finally(stop);

    const { status, body } = answer;
    // axios has the names of headers in small letters.
    const named = Object.entries(answer.headers).map(([name, value]) => [name.toLowerCase(), value]);
    const response = { config, data: body, headers: Object.fromEntries(named), status, statusText: '' };
    if (config.validateStatus?.(status) ?? true) return response;
    throw new AxiosError(`Request failed with status code ${status}`, undefined, config, undefined, response);
  };
