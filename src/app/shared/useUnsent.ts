import { useEffect, useEffectEvent } from 'react';

import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { takeUnsent } from './state/actions';

/**
 * A form that closes, or empties, before its answer has come keeps what was refused (`keepUnsent`). It gets that back
 * here as soon as it holds nothing new, at the latest when it next opens for the same thing.
 */
export function useUnsent<Values>(key: string, isFree: boolean, onReturn: (values: Values) => void) {
  const dispatch = useAppDispatch();
  const values = useAppSelector(({ shared }) => shared.data.unsent[key]?.[0]);
  const take = useEffectEvent(() => {
    dispatch(takeUnsent(key));
    onReturn(values as Values);
  });
  useEffect(() => {
    if (values !== undefined && isFree) take();
  }, [values, isFree]);
}
