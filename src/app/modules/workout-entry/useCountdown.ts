import { useEffect, useEffectEvent, useState } from 'react';

import type { Countdown } from '@/modules/workouts';

import { leftOf, pause, run } from './countdown';

const DRAWS_EVERY = 100;

/** A countdown in seconds. Without `onEnd` it resets itself at the end. */
export function useCountdown(
  seconds: number,
  [countdown, setCountdown]: [Countdown, (next: Countdown) => void],
  onEnd?: () => void,
) {
  const full: Countdown = { left: seconds * 1000 };
  const [left, setLeft] = useState(() => leftOf(countdown, Date.now()));
  const isPlaying = countdown.endsAt !== undefined;

  const change = (next: Countdown) => {
    setCountdown(next);
    setLeft(leftOf(next, Date.now()));
  };
  const draw = useEffectEvent(() => {
    const now = leftOf(countdown, Date.now());
    setLeft(now);
    if (now > 0) return;
    change(onEnd ? { left: 0 } : full);
    onEnd?.();
  });
  useEffect(() => {
    if (!isPlaying) return;
    const clock = setInterval(() => draw(), DRAWS_EVERY);
    return () => clearInterval(clock);
  }, [isPlaying]);

  return {
    /** Rounded up, so that the last second shows as 1. */
    secondsLeft: Math.ceil(left / 1000),
    shareLeft: full.left ? left / full.left : 0,
    isPlaying,
    handleRestart: () => change(run(full, Date.now())),
    handlePausePlay: () => change(isPlaying ? pause(countdown, Date.now()) : run(countdown, Date.now())),
  };
}
