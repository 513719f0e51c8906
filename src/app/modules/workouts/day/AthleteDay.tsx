import { useEffect } from 'react';
import { View } from 'react-native';

import { showNotice } from '@/shared/feedback/notices';
import { themed } from '@/shared/theme/Theme';
import { OfflineDisabled } from '@/shared/ui/OfflineDisabled';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useIsDrawn } from '@/shared/useIsDrawn';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { clearWorkoutAlert } from '../actions';
import { WeekStrip } from '../calendar/WeekStrip';
import { ProgramWeekStrip } from '../programs/ProgramWeekStrip';
import { SessionBottomSheet } from './SessionBottomSheet';
import { WorkoutList } from './WorkoutList';

/** An athlete's day: the week strip, the workouts and the summary. */
export function AthleteDay() {
  const styles = useStyles();
  // The workouts are drawn first.
  const hasSheet = useIsDrawn(true);
  useSkipNotice();
  return (
    <View style={styles.page}>
      <DateStrip />
      <WorkoutList />
      {hasSheet ? <SessionBottomSheet /> : null}
    </View>
  );
}

function DateStrip() {
  const styles = useStyles();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const isProgram = useAppSelector(({ workouts }) => workouts.data.isViewingProgramLibrary);
  const hasDay = useAppSelector(({ programs }) => programs.data.selectedProgramDay != null);
  if (isProgram) return hasDay ? <ProgramWeekStrip /> : null;
  return (
    <OfflineDisabled style={offlineOrOfflineModeOn && styles.disabled}>
      <WeekStrip />
    </OfflineDisabled>
  );
}

/** Says that a program's day was skipped. Items that unlock others do so on their own screen. */
function useSkipNotice() {
  const dispatch = useAppDispatch();
  const { workoutId, text } = useAppSelector(({ workouts }) => workouts.ui.workoutAlert);
  useEffect(() => {
    if (!workoutId || !text) return;
    return showNotice({ text, look: 'pill', fromBottom: 200, ms: 2000, onHidden: () => dispatch(clearWorkoutAlert()) });
  }, [dispatch, workoutId, text]);
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  disabled: { opacity: 0.4 },
}));
