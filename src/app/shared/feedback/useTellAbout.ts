import { useEffect, useRef } from 'react';

import { useIsInFront } from '@/shared/navigation/useIsInFront';
import { useAppSelector } from '@/store/hooks';

import { showAlert } from './alerts';

/**
 * Shows an alert for something that was begun on this page and has failed. If the user has left the page meanwhile, the
 * alert also says what it was about and, for a coach, which athlete.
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
