import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { showNotice } from '@/shared/feedback/notices';
import { useOnChange } from '@/shared/useOnChange';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import type { OpenItem } from './openItem';
import { stepFrom } from './step';

/**
 * An item may unlock the rest of its day. That is announced once per visit. When the day then loads with more items,
 * the next one slides in.
 */
export function useUnlock(openItem: OpenItem) {
  const dispatch = useAppDispatch();
  const day = useAppSelector(({ workouts }) => workouts.data.currentWorkout);
  const alert = useAppSelector(({ workouts }) => workouts.ui.workoutAlert);
  const isSaid = useRef(Boolean(openItem.item.fullyCompleted));
  const [wasShown, setWasShown] = useState(false);
  const [hasMore, setHasMore] = useState(false);

  useOnChange(alert, ({ text }) => {
    if (isSaid.current || !text) return;
    isSaid.current = true;
    showNotice({ text, icon: 'unlock', look: 'pill', fromBottom: 100, ms: 2000, onHidden: () => setWasShown(true) });
  });
  useOnChange(day, (now, before) => {
    // While another day loads there are no items, and nothing has been unlocked.
    if (before && (now?.workoutItems?.length ?? 0) > (before.workoutItems?.length ?? 0)) setHasMore(true);
  });

  const moveOn = useEffectEvent(() => dispatch(stepFrom(openItem, 'right')));
  useEffect(() => {
    if (wasShown && hasMore) moveOn();
  }, [wasShown, hasMore]);
}
