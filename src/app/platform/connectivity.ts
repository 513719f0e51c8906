import { onNetworkChange } from './networkChange';

const PAUSE_ONLINE = 30_000;
const PAUSE_OFFLINE = 5000;
const PAUSE_BEFORE_LAST_TRY = 1000;
const PATIENCE = 10_000;

/** Any answer counts, be it a refusal. */
async function answers(address: string, signal: AbortSignal): Promise<boolean> {
  try {
    // "no-cors": a browser lets the page know of any answer then.
    await fetch(address, { method: 'HEAD', mode: 'no-cors', cache: 'no-store', credentials: 'omit', signal });
    return true;
  } catch {
    return false;
  }
}

/** Asks the address again and again, and says whether it answers: at first, and at every change. */
export function watchConnectivity(address: string, onChange: (isOnline: boolean) => void): () => void {
  let wasOnline: boolean | undefined;
  let endProbe = () => {};

  function probe(isLastTry: boolean) {
    endProbe();
    const request = new AbortController();
    let timer = setTimeout(() => request.abort(), PATIENCE);
    let isOver = false;
    endProbe = () => {
      isOver = true;
      clearTimeout(timer);
      request.abort();
    };
    void answers(address, request.signal).then((isOnline) => {
      if (isOver) return;
      clearTimeout(timer);
      // One lost request is no lost network, nor is the moment between two: on the way from Wi-Fi to the phone's own.
      if (wasOnline && !isOnline && !isLastTry) {
        timer = setTimeout(probe, PAUSE_BEFORE_LAST_TRY, true);
        return;
      }
      timer = setTimeout(probe, isOnline ? PAUSE_ONLINE : PAUSE_OFFLINE, false);
      if (isOnline !== wasOnline) onChange(isOnline);
      wasOnline = isOnline;
    });
  }

  const stop = onNetworkChange(() => probe(false));
  return () => {
    stop();
    endProbe();
  };
}
