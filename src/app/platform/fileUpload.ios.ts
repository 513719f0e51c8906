import axios, { type AxiosAdapter, AxiosError, type AxiosProgressEvent } from 'axios';

import type { FileForm } from './fileUpload';

/**
 * Uploads a file without axios, which makes an iPhone load all of it into memory: a long video would end the app. This
 * way it also goes on behind other apps.
 */
export const fileUpload =
  ({ uri, ...form }: FileForm): AxiosAdapter =>
  async (config) => {
    const { File, UploadType } = await import('expo-file-system');
    const headers = config.headers.toJSON(true) as Record<string, string>;
    const answer = await new File(uri)
      .upload(axios.getUri(config), {
        ...form,
        headers,
        uploadType: UploadType.MULTIPART,
        signal: config.signal as AbortSignal,
        onProgress: ({ bytesSent: loaded, totalBytes: total }) =>
          config.onUploadProgress?.({ loaded, total } as AxiosProgressEvent),
      })
      .catch((reason) => {
        throw new AxiosError(String(reason), AxiosError.ERR_NETWORK, config);
      });

    const { status, body } = answer;
    // axios has header names in lower case.
    const named = Object.entries(answer.headers).map(([name, value]) => [name.toLowerCase(), value]);
    const response = { config, data: body, headers: Object.fromEntries(named), status, statusText: '' };
    if (config.validateStatus?.(status) ?? true) return response;
    throw new AxiosError(`Request failed with status code ${status}`, undefined, config, undefined, response);
  };
