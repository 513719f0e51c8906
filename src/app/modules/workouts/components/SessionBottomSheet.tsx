import { BottomSheetScrollView } from '@gorhom/bottom-sheet';
import { useState } from 'react';

import { LatestSession } from '@/modules/profile';
import { useFrameSize } from '@/platform/frame';
import { themed, useTheme } from '@/shared/theme/Theme';
import { DockedSheet } from '@/shared/ui/DockedSheet';
import { useAppSelector, useCurrentUser } from '@/store/hooks';

import { shownDay } from '../chosenDay';
import { useSessionSummary } from '../useSessionSummary';
import { DayBasedWorkoutSessionSummary } from './DayBasedWorkoutSessionSummary';
import { SessionHeader } from './SessionHeader';

const LOW = 101;

/** Rests below the day with its title. Pulled up, it shows what was done. */
export function SessionBottomSheet() {
  const styles = useStyles();
  const { colors, isDarkMode } = useTheme();
  const { height } = useFrameSize();
  const { admin } = useCurrentUser();
  const [index, setIndex] = useState(0);
  const loadAgain = useSessionSummary();
  const isProgram = useAppSelector(({ workouts }) => workouts.data.isViewingProgramLibrary);
  const isEmpty = useAppSelector((state) => !shownDay(state)?.workoutItems?.length);
  // An athlete finds there which program to choose.
  if (isProgram && isEmpty && !admin) return null;

  const move = (to: number) => {
    setIndex(to);
    if (to > index && !isProgram) loadAgain();
  };
  const Summary = isProgram ? DayBasedWorkoutSessionSummary : LatestSession;
  return (
    <DockedSheet
      background={colors.background[isDarkMode ? 1 : 3]}
      index={index}
      onMove={move}
      snapPoints={[LOW, height < 800 ? 400 : 550]}
    >
      <SessionHeader isOpen={index > 0} onToggle={() => move(1 - index)} />
      <BottomSheetScrollView contentContainerStyle={styles.summary}>
        <Summary infoCardBackgroundColor={colors.background[0]} />
      </BottomSheetScrollView>
    </DockedSheet>
  );
}

const useStyles = themed(() => ({ summary: { paddingBottom: 80, paddingHorizontal: 16 } }));
