import { View } from 'react-native';

import { openPage } from '@/shared/navigation/openPage';
import { textSize } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { setIsViewingProgramLibrary } from '../actions';
import { useProgramList } from '../programs/useProgramList';

/** Stands in for a day without workouts, and says where to find some. */
export function NoResults() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { admin } = useCurrentUser();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const isProgram = useAppSelector(({ workouts }) => workouts.data.isViewingProgramLibrary);
  const hasDay = useAppSelector(({ programs }) => programs.data.selectedProgramDay != null);
  const { data: programs } = useProgramList('programs');
  const athlete = useAppSelector(({ shared }) => shared.data.sharedAthlete);

  const openPrograms = () => {
    dispatch(setIsViewingProgramLibrary(true));
    openPage('ProgramLibrary');
  };
  const openCalendar = () => {
    dispatch(setIsViewingProgramLibrary(false));
    openPage('Workouts');
  };

  if (isProgram && programs?.length === 0) {
    const who = admin ? `${athlete?.first} ${athlete?.last} does` : 'You do';
    return (
      <View style={styles.page}>
        <Text style={styles.text}>
          Program Library allows athletes to access programs and complete them at their own pace.
        </Text>
        <Text style={styles.text}>{`${who} not currently have access to any Programs.`}</Text>
        <Button
          glyph="calendar"
          label="View Scheduled Workouts"
          look="outlined"
          onPress={openCalendar}
          style={styles.button}
        />
      </View>
    );
  }
  const nothing = isProgram
    ? hasDay
      ? 'No workout Available. Try selecting a different program day.'
      : 'Please select a workout from Program Library.'
    : 'There are no workouts scheduled for selected day';
  return (
    <View style={styles.page}>
      <Text style={styles.text}>{offlineOrOfflineModeOn ? 'Unavailable while offline' : nothing}</Text>
      {isProgram || programs?.length ? (
        <Button
          glyph="folder"
          label="View Program Library"
          look="outlined"
          onPress={openPrograms}
          style={styles.button}
        />
      ) : null}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { alignItems: 'center', flexGrow: 1, gap: 16, justifyContent: 'center', paddingHorizontal: 32 },
  text: { color: colors.quiet, fontSize: textSize.large, textAlign: 'center' },
  button: { width: 'auto' },
}));
