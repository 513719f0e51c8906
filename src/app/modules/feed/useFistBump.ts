import { useState } from 'react';

import { useOneAtATime } from '@/shared/useOneAtATime';
import { useAppDispatch } from '@/store/hooks';

import { fistBumpFeedEntry } from './entryOperations';
import type { Address, FeedEntry } from './types';

/** Shows a fist bump at once, and takes it back if it fails. */
export function useFistBump(address: Address, { fistBumps, fistBumpActive }: FeedEntry) {
  const dispatch = useAppDispatch();
  const { run } = useOneAtATime();
  const [wanted, setWanted] = useState<boolean>();
  const isOn = wanted ?? fistBumpActive;
  const press = () =>
    run(async () => {
      setWanted(!fistBumpActive);
      await dispatch(fistBumpFeedEntry(address, !fistBumpActive));
      setWanted(undefined);
    });
  return { isOn, count: fistBumps + Number(isOn) - Number(fistBumpActive), press };
}
