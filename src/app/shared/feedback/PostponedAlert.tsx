import { useEffect, useRef } from 'react';

import { useAppSelector } from '@/store/hooks';
import { hasResultsToSend, postponedOperationsOf, waitingOperationsOf } from '@/store/network';
import type { RootState } from '@/store/rootReducer';

import { showAlert } from './alerts';

/**
 * The alert's text: why entries wait although there is a network, and which. None while others are still being sent.
 */
function postponedText(state: RootState): string | undefined {
  const postponed = postponedOperationsOf(state);
  if (!postponed.length || hasResultsToSend(state)) return undefined;
  const reason = postponed.map(({ args }) => state.network.postponed[args.requestId]).find(Boolean);
  const names = new Set(postponed.flatMap(({ args }) => Object.values(args.about)));
  return `${reason}\n\nSaved on this phone, and sent again later: ${[...names].join(', ')}`;
}

/** Says once which entries the service does not take for now. */
export function PostponedAlert() {
  const text = useAppSelector(postponedText);
  const isNothingLeft = useAppSelector((state) => waitingOperationsOf(state).length === 0);
  const told = useRef<string>(undefined);
  useEffect(() => {
    if (isNothingLeft) told.current = undefined;
    if (!text || text === told.current) return;
    told.current = text;
    void showAlert('Error', text);
  }, [text, isNothingLeft]);
  return null;
}
