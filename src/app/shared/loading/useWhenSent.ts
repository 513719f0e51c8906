import { useAppSelector } from '@/store/hooks';
import { hasResultsToSend } from '@/store/network';

import { useIsShown } from '../navigation/useIsShown';
import { useOnChange } from '../useOnChange';

/** Calls `run` once all of the user's results have been sent, while he sees this page. */
export function useWhenSent(run: () => void) {
  const isShown = useIsShown();
  useOnChange(useAppSelector(hasResultsToSend), (isUnderWay) => {
    if (isShown && !isUnderWay) run();
  });
}
