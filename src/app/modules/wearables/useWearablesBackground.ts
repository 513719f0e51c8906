import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { forgetNewSamples, onNewSamples } from '@/platform/healthSource';
import { useIsAppInFront } from '@/platform/useIsAppInFront';
import { useFlag } from '@/shared/flags/useFlag';
import { useLoaded } from '@/shared/loading/useLoaded';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { healthConnection, healthOf } from './health';
import { getAllDeviceConnectionsForUser } from './operations';
import { CONNECTIONS } from './paths';
import { syncHealthDataInBackground } from './sync/syncHealthData';

/** Flags come a moment after the start. */
const FLAG_DELAY = 3000;
/** While the app runs, a phone tells of every heart rate that a watch sends: in a training that is every few seconds. */
const BETWEEN_SYNCS = 5 * 60_000;
/** So often (ms) the daily view asks the service for the day. The service only knows what this phone has sent. */
export const POLL = 15_000;

/** Knows whether this phone is connected, and goes on sending what it measures while nobody has the app before him. */
export function useWearablesBackground() {
  const dispatch = useAppDispatch();
  const hasWearables = useFlag('wearables');
  useLoaded(
    (state) => healthOf(state).data.connection,
    hasWearables ? CONNECTIONS : undefined,
    getAllDeviceConnectionsForUser,
  );

  const hasBackground = useFlag('ios-background-wearable-sync');
  const connection = useAppSelector(healthConnection);
  // An iPhone with new samples starts the closed app behind others, where no page asks whether the phone is connected. So
  // it counts as connected until the service says otherwise.
  const isInFront = useIsAppInFront();
  const [wasStartedBehind] = useState(!isInFront);
  const isConnected = connection === undefined ? wasStartedBehind && hasWearables : Boolean(connection?.isThisPhone);
  const isOn = hasBackground && isConnected;
  const isKnown = connection !== undefined || isOn;
  const isWatched = useAppSelector(({ shared }) => shared.data.currentNavigation.name === 'Wearables');
  const lastSync = useRef(-Infinity);
  const handleNewSamples = useEffectEvent(() => {
    if (isInFront && Date.now() - lastSync.current < (isWatched ? POLL : BETWEEN_SYNCS)) return;
    lastSync.current = Date.now();
    void dispatch(syncHealthDataInBackground());
  });
  useEffect(() => {
    if (!isKnown) return;
    let stop: (() => void) | undefined;
    const timer = setTimeout(() => {
      if (isOn) stop = onNewSamples(() => handleNewSamples());
      // The phone may remember it from a time before this start.
      else forgetNewSamples();
    }, FLAG_DELAY);
    return () => {
      clearTimeout(timer);
      stop?.();
    };
  }, [isKnown, isOn]);
}
