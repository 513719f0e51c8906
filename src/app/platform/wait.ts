import { AppState } from 'react-native';

import { onAppLeave } from './appLeave';

export const wait = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/** No longer than the user has the app before him: behind another one Android's clock stands still. */
export const waitInFront = (ms: number) =>
  new Promise<void>((resolve) => {
    if (AppState.currentState === 'background') return resolve();
    const end = () => {
      clearTimeout(timer);
      stop();
      resolve();
    };
    const timer = setTimeout(end, ms);
    const stop = onAppLeave(end);
  });

/** Until the user has the app before him. Phones start it behind others, too, and while they are locked. */
export const inFront = () =>
  new Promise<void>((resolve) => {
    if (!/inactive|background/.test(AppState.currentState)) return resolve();
    const subscription = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return;
      subscription.remove();
      resolve();
    });
  });
