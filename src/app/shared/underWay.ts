import type { Outcome } from '@/store/serverOperation';

import { showAlert } from './feedback/alerts';
import { sharedList } from './ui/sharedList';
import { useSent } from './useWritten';

const leaving = sharedList<string>();

/** What is on its way with a thing that shows, in words. What is being deleted can't be deleted a second time. */
export function useProgress(thing: string) {
  const isLeaving = leaving.useItems().includes(thing);
  const isChanging = useSent(thing).length > 0;
  return { isLeaving, underWay: isLeaving ? 'Deleting…' : isChanging ? 'Sending…' : undefined };
}

/** Deletes a thing, and says why that was refused. */
export async function remove(thing: string, request: () => Promise<Outcome<unknown>>) {
  leaving.change((things) => [...things, thing]);
  const outcome = await request();
  leaving.change((things) => things.filter((other) => other !== thing));
  if (outcome.status === 'failed') void showAlert('Error', outcome.text);
}
