import type { AxiosProgressEvent } from 'axios';

/** In seconds: without progress, as for other requests, and after the last byte, when the service takes its time. */
const PATIENCE = 30;
const PATIENCE_FOR_ANSWER = 120;

/**
 * For uploads, whose time has no limit: on a dead network an iPhone goes on trying for days, and Android waits for ever.
 * This ends one that makes no progress while the app is in front: behind another app the clock stands still.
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
