import { useState } from 'react';
import { LayoutAnimation } from 'react-native';

import { useIsDrawn } from '@/shared/useIsDrawn';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setIsExpandedWorkoutSectionList } from '../actions';
import { itemToDo } from '../items/itemToDo';
import { dayRows, type SessionRow } from './dayRows';
import { SectionRowItem } from './SectionRowItem';
import type { HeldDay } from './userDay';
import { WorkoutRowItem } from './WorkoutRowItem';

/** Rows drawn at first, as many as a phone shows. The others follow a moment later. */
const FIRST_ROWS = 8;

/** The sessions and items of a day. */
export function WorkoutRows({ day }: { day: HeldDay }) {
  const dispatch = useAppDispatch();
  const openSessions = useAppSelector(({ workouts }) => workouts.ui.isWorkoutSectionOpen);
  const next = useAppSelector(itemToDo);
  const count = useIsDrawn() ? undefined : FIRST_ROWS;

  const [unfolded, setUnfolded] = useState<number>();
  const fold = ({ isOpen, sectionIndex, sessionKey }: SessionRow) => {
    LayoutAnimation.configureNext(LayoutAnimation.create(200, 'easeOut', 'opacity'));
    setUnfolded(isOpen ? undefined : sectionIndex);
    dispatch(setIsExpandedWorkoutSectionList(sessionKey, !isOpen));
  };

  return dayRows(day, openSessions)
    .slice(0, count)
    .map((row) => {
      if (row.kind === 'session') {
        const isNext = !row.isOpen && row.items.some(({ id }) => id === next);
        return <SectionRowItem day={day.loadedFor} isNext={isNext} key={row.key} onFold={fold} row={row} />;
      }
      const isUnfolding = row.isInSession && row.sectionIndex === unfolded;
      return (
        <WorkoutRowItem
          day={day.loadedFor}
          isNext={row.item.id === next}
          isUnfolding={isUnfolding}
          key={row.key}
          row={row}
        />
      );
    });
}
