import type { Outcome } from '@/store/serverOperation';

import { showAlert } from './feedback/alerts';
import { sharedList } from './ui/sharedList';
import { useSent } from './useWritten';

const leaving = sharedList<string>();

/** In words, what is being sent about a thing that shows. While it `isLeaving`, it can't be deleted a second time. */
export function useProgress(thing: string) {
  const isLeaving = leaving.useItems().includes(thing);
  const isChanging = useSent(thing).length > 0;
  return { isLeaving, underWay: isLeaving ? 'Deleting…' : isChanging ? 'Sending…' : undefined };
}

/** Deletes a thing. If that fails, an alert says why. */
export async function remove(thing: string, request: () => Promise<Outcome<unknown>>) {
  leaving.change((things) => [...things, thing]);
  const outcome = await request();
  leaving.change((things) => things.filter((other) => other !== thing));
  if (outcome.status === 'failed') void showAlert('Error', outcome.text);
}
