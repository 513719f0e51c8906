import { useAppSelector } from '@/store/hooks';
import { isSending } from '@/store/network';

import { useIsShown } from '../navigation/useIsShown';
import { useOnChange } from '../useOnChange';

/** Calls `run` once all results of the user's have been sent, while he sees this page. */
export function useWhenSent(run: () => void) {
  const isShown = useIsShown();
  useOnChange(useAppSelector(isSending), (isUnderWay) => {
    if (isShown && !isUnderWay) run();
  });
}
