import { telling } from '@/shared/feedback/telling';
import { sharedList } from '@/shared/sharedList';
import { useAppDispatch } from '@/store/hooks';

import { fistBumpFeedEntry } from './entryOperations';
import type { Address, FeedEntry } from './types';

/** Fist bumps that are being sent, for all places where their entry shows. */
const underWay = sharedList<{ id: number; active: boolean }>();

/** Shows a fist bump at once. If it fails it is taken back, and an alert says why. */
export function useFistBump(address: Address, { id, fistBumps, fistBumpActive }: FeedEntry) {
  const dispatch = useAppDispatch();
  const isIt = (other: { id: number }) => other.id === id;
  const isOn = underWay.useItems().find(isIt)?.active ?? fistBumpActive;
  const press = async () => {
    if (underWay.items().some(isIt)) return;
    const active = !fistBumpActive;
    underWay.change((all) => [...all, { id, active }]);
    await dispatch(telling(fistBumpFeedEntry(address, active), 'Fist Bump Failed'));
    underWay.change((all) => all.filter((other) => !isIt(other)));
  };
  return { isOn, count: fistBumps + Number(isOn) - Number(fistBumpActive), press };
}
