import { useEffect, useRef } from 'react';

import { useIsAppInFront } from '@/platform/useIsAppInFront';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch } from '@/store/hooks';

import { holdLink } from './holdLink';
import { type LinkName, linkActions } from './linkReducers';

/** Keeps a live link while the page is mounted, the app is in front and there is a network. */
export function useLiveLink(name: LinkName) {
  const dispatch = useAppDispatch();
  const isAppInFront = useIsAppInFront();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const wasAway = useRef(false);
  useEffect(() => {
    if (!isAppInFront || offlineOrOfflineModeOn) {
      wasAway.current = true;
      return;
    }
    // Earlier failures don't count any more.
    if (wasAway.current) dispatch(linkActions[name].setReconnectAttempts(0));
    return dispatch(holdLink(name));
  }, [dispatch, name, isAppInFront, offlineOrOfflineModeOn]);
}
