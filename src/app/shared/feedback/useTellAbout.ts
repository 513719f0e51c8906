import { useEffect, useRef } from 'react';

import { useIsInFront } from '@/shared/navigation/useIsInFront';
import { useAppSelector } from '@/store/hooks';

import { showAlert } from './alerts';

/**
 * Tells why something has failed that was begun here. Whoever has gone on meanwhile also reads what it was about, and a
 * coach whose it was.
 */
export function useTellAbout(subject: string) {
  const athlete = useAppSelector(({ shared }) => shared.data.sharedAthlete);
  const isInFront = useIsInFront();
  const isHere = useRef(false);
  useEffect(() => {
    isHere.current = isInFront;
    return () => {
      isHere.current = false;
    };
  }, [isInFront]);
  const about = athlete ? `${subject}, ${athlete.first} ${athlete.last}` : subject;
  return (text: string) => void showAlert('Error', isHere.current ? text : `${about}: ${text}`);
}
