import { AppState } from 'react-native';

import { onAppLeave } from './appLeave';

export const wait = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/** Ends early when the user leaves the app: Android stops its timers in the background. */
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
