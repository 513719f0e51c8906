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

/** Time (ms) for the flags to load. */
const FLAG_DELAY = 3000;
/** Least time (ms) between two syncs: in a training, phones report a new heart rate every few seconds. */
const BETWEEN_SYNCS = 5 * 60_000;
/** How often (ms) the daily view loads the day. The service only knows what this phone has sent. */
export const POLL = 15_000;

/** Loads the connection, and goes on sending health data while the app is in the background. */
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
  // An iPhone with new samples starts the closed app in the background, where no page loads the connection. So the
  // phone counts as connected until the service says otherwise.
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
      // The phone may still report new samples since an earlier start.
      else forgetNewSamples();
    }, FLAG_DELAY);
    return () => {
      clearTimeout(timer);
      stop?.();
    };
  }, [isKnown, isOn]);
}
