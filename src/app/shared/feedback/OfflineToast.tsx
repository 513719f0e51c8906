import { useEffect } from 'react';

import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';

import { showNotice } from './notices';

/** A notice whenever the app goes offline, or starts without a network. */
export function OfflineToast() {
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  useEffect(() => {
    if (!offlineOrOfflineModeOn) return;
    return showNotice({
      text: 'No internet connection',
      detail: "Your workout input will be saved and synced when you're back online",
      icon: 'offline',
      look: 'warning',
      ms: 2500,
    });
  }, [offlineOrOfflineModeOn]);
  return null;
}
