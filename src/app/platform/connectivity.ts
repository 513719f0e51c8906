import axios from 'axios';

import { isPage, onRequest } from './http';
import { onNetworkChange } from './networkChange';
import { settings } from './settings';

const PAUSE = 30_000;
/** Pauses while there is no network. They double up to the last: users wait for it in a hall with bad reception. */
const FIRST_PAUSE_OFFLINE = 5000;
const LAST_PAUSE_OFFLINE = 15_000;
const PAUSE_BEFORE_LAST_TRY = 1000;
const PATIENCE = 10_000;

/**
 * Any answer counts, even a refusal. `isDoubtful`: the service has to answer, too. A hotel's network answers everything by
 * its own page until the user has signed in there.
 */
async function answers(address: string, isDoubtful: boolean, signal: AbortSignal): Promise<boolean> {
  try {
    // "no-cors": a browser lets the page know of any answer then.
    await fetch(address, { cache: 'no-store', credentials: 'omit', method: 'HEAD', mode: 'no-cors', signal });
    if (!isDoubtful) return true;
    // Not `fetch`: iPhones would wait for ever for the rest of an answer that has broken off.
    // Each time another address: Android keeps such a page, and would go on showing it.
    const service = `${settings.apiUrl}me?at=${Date.now()}`;
    const answer = await axios.get(service, { signal, validateStatus: null, withCredentials: false });
    return answer.status >= 500 || !isPage(answer.data);
  } catch {
    return false;
  }
}

/**
 * Asks the address again and again, and says whether it answers: at first, and at every change. Each time wakes the
 * phone's radio for many seconds: so while it answers, it is asked only if the app itself has asked for something.
 */
export function watchConnectivity(address: string, onChange: (isOnline: boolean) => void): () => void {
  let wasOnline: boolean | undefined;
  let pauseOffline = FIRST_PAUSE_OFFLINE;
  let isUsed = false;
  let isDue = false;
  let isDoubtful = false;
  let endProbe = () => {};

  function probe(isLastTry: boolean) {
    endProbe();
    isUsed = false;
    isDue = false;
    const request = new AbortController();
    let timer = setTimeout(() => request.abort(), PATIENCE);
    let isOver = false;
    endProbe = () => {
      isOver = true;
      clearTimeout(timer);
      request.abort();
    };
    void answers(address, isDoubtful, request.signal).then((isOnline) => {
      if (isOver) return;
      clearTimeout(timer);
      // One lost request doesn't mean that the network is gone, nor does the switch from Wi-Fi to mobile data.
      if (wasOnline && !isOnline && !isLastTry) {
        timer = setTimeout(probe, PAUSE_BEFORE_LAST_TRY, true);
        return;
      }
      timer = setTimeout(handleDue, isOnline ? PAUSE : pauseOffline);
      pauseOffline = isOnline ? FIRST_PAUSE_OFFLINE : Math.min(pauseOffline * 2, LAST_PAUSE_OFFLINE);
      if (isOnline !== wasOnline) onChange(isOnline);
      wasOnline = isOnline;
      isDoubtful &&= !isOnline;
    });
  }

  function handleDue() {
    isDue = true;
    if (isUsed || !wasOnline) probe(false);
  }

  const stops = [
    onNetworkChange(() => {
      pauseOffline = FIRST_PAUSE_OFFLINE;
      probe(false);
    }),
    onRequest((hasPage) => {
      const isNew = hasPage && !isDoubtful;
      isDoubtful ||= hasPage;
      if (isDue || isNew) probe(false);
      // Probe again after this one: the request may still get no answer.
      isUsed = true;
    }),
  ];
  return () => {
    for (const stop of stops) stop();
    endProbe();
  };
}
