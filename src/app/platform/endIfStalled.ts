import type { AxiosProgressEvent } from 'axios';

/** Seconds without progress, and from the last byte to the answer. */
const PATIENCE = 30;
const PATIENCE_FOR_ANSWER = 120;

/**
 * Ends an upload that makes no progress while the app is in front. Uploads have no time limit: on a dead network an
 * iPhone goes on trying for days, and Android waits for ever.
 */
export function endIfStalled() {
  const request = new AbortController();
  let left = PATIENCE;
  const clock = setInterval(() => {
    left -= 1;
    if (left < 0) request.abort();
  }, 1000);
  return {
    signal: request.signal,
    onUploadProgress: ({ loaded, total = Infinity }: Pick<AxiosProgressEvent, 'loaded' | 'total'>) => {
      left = loaded < total ? PATIENCE : PATIENCE_FOR_ANSWER;
    },
    stop: () => clearInterval(clock),
  };
}
