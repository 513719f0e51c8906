import { Pressable, View } from 'react-native';

import { navigate } from '@/shared/navigation/navigationRef';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { setIsViewingProgramLibrary } from '../actions';
import { programList } from '../programLists';

/** A day without work, and where to find some. */
export function NoResults() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { admin } = useCurrentUser();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const isProgram = useAppSelector(({ workouts }) => workouts.data.isViewingProgramLibrary);
  const hasDay = useAppSelector(({ programs }) => programs.data.selectedProgramDay != null);
  const hasPrograms = useAppSelector((state) => Boolean(programList('programs')(state)?.length));
  const athlete = useAppSelector(({ shared }) => shared.data.sharedAthlete);

  const openPrograms = () => {
    dispatch(setIsViewingProgramLibrary(true));
    navigate('Tabs', { screen: 'ProgramLibraryScreens', params: { screen: 'ProgramLibrary' } });
  };
  const openCalendar = () => {
    dispatch(setIsViewingProgramLibrary(false));
    navigate('Tabs', { screen: 'WorkoutScreens', params: { screen: 'Workouts' } });
  };

  if (isProgram && !hasPrograms) {
    const who = admin ? `${athlete?.first} ${athlete?.last} does` : 'You do';
    return (
      <View style={styles.page}>
        <Text style={styles.text}>
          Program Library allows athletes to access programs and complete them at their own pace.
        </Text>
        <Text style={styles.text}>{`${who} not currently have access to any Programs.`}</Text>
        <WayOut glyph="calendar" label="View Scheduled Workouts" onPress={openCalendar} />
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
      {hasPrograms ? <WayOut glyph="folder" label="View Program Library" onPress={openPrograms} /> : null}
    </View>
  );
}

type WayOutProps = { glyph: 'calendar' | 'folder'; label: string; onPress: () => void };

function WayOut({ glyph, label, onPress }: WayOutProps) {
  const styles = useStyles();
  return (
    <Pressable onPress={onPress} role="button" style={({ pressed }) => [styles.button, pressed && styles.pressed]}>
      <GlyphIcon name={glyph} size={22} />
      <Text fontWeight="700">{label}</Text>
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { alignItems: 'center', gap: 16, paddingHorizontal: 32, paddingTop: '35%' },
  text: { color: colors.lightText[1], fontSize: 18, textAlign: 'center' },
  button: {
    alignItems: 'center',
    borderColor: colors.border,
    borderRadius: 12,
    borderWidth: 1,
    flexDirection: 'row',
    gap: 12,
    height: 48,
    outlineColor: colors.focus[0],
    paddingHorizontal: 20,
  },
  pressed: { opacity: 0.6 },
}));
