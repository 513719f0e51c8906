import { View } from 'react-native';

import { setAthletePickerVisibility } from '@/shared/state/actions';
import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { formatDay } from '@/shared/time/dates';
import { Avatar } from '@/shared/ui/Avatar';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { ProgressStatus } from '../components/ProgressStatus';
import { useItemOpener } from '../items/useItemOpener';
import { dayPlace } from '../programs/countText';
import { shownDay } from './chosenDay';

type Props = { isOpen: boolean; onToggle: () => void };

/** The top of the session sheet: the day, the athlete, and the button to start. */
export function SessionHeader({ isOpen, onToggle }: Props) {
  const styles = useStyles();
  const { admin } = useCurrentUser();
  return (
    <View style={styles.row}>
      <Pressable aria-expanded={isOpen} accessibilityHint="Session summary" onPress={onToggle} style={styles.title}>
        {admin ? <AthleteTitle /> : <DayTitle />}
      </Pressable>
      {admin ? <AthleteButton /> : <StartButton />}
    </View>
  );
}

function useDayTitle() {
  const day = useAppSelector(shownDay);
  const date = useAppSelector(({ workoutCalendar }) => formatDay(workoutCalendar.data.activeWorkoutDate, 'MMMM Do'));
  const programDay = useAppSelector(({ programs, workouts }) =>
    workouts.data.isViewingProgramLibrary ? programs.data.selectedProgramDay : undefined,
  );
  const isProgram = useAppSelector(({ workouts }) => workouts.data.isViewingProgramLibrary);
  if (isProgram) return { title: day?.title || (programDay ? dayPlace(programDay) : '') };
  return day?.title ? { title: day.title, date } : { title: date };
}

function DayTitle() {
  const styles = useStyles();
  const { title, date } = useDayTitle();
  return (
    <>
      <Text size="large" fontWeight="700" numberOfLines={date ? 1 : 2}>
        {title}
      </Text>
      {date ? (
        <Text size="small" style={styles.light}>
          {date}
        </Text>
      ) : null}
      <ProgramStatus />
    </>
  );
}

function AthleteTitle() {
  const styles = useStyles();
  const athlete = useAppSelector(({ shared }) => shared.data.sharedAthlete);
  const isProgram = useAppSelector(({ workouts }) => workouts.data.isViewingProgramLibrary);
  const { title } = useDayTitle();
  return (
    <>
      <Text size="heading" fontWeight="700" numberOfLines={1}>
        {`${athlete?.first} ${athlete?.last}`}
      </Text>
      {isProgram ? (
        <ProgramStatus />
      ) : (
        <Text size="small" numberOfLines={2} style={styles.light}>
          {title}
        </Text>
      )}
    </>
  );
}

/** The progress of a program's day. */
function ProgramStatus() {
  const { colors } = useTheme();
  const { admin } = useCurrentUser();
  const isProgram = useAppSelector(({ workouts }) => workouts.data.isViewingProgramLibrary);
  const { isSkippingWorkout: isSkipping, isSaving } = useAppSelector(({ programs }) => programs.ui);
  const day = useAppSelector(shownDay);
  if (!isProgram) return null;
  if (isSaving) return <ProgressStatus dotSize={16} status="Saving…" />;
  const { status, statusColor } = isSkipping
    ? { status: 'Skipped', statusColor: colors.red }
    : { status: day?.status || (admin ? 'No Status' : ''), statusColor: day?.statusColorCode };
  return <ProgressStatus dotSize={16} status={status} statusColor={statusColor} />;
}

function StartButton() {
  const styles = useStyles();
  const { colors } = useTheme();
  const openItem = useItemOpener();
  const day = useAppSelector(shownDay);
  const isCompleted = useAppSelector(({ workouts, workoutCalendar: { data } }) => {
    const status = workouts.data.isViewingProgramLibrary
      ? day?.status
      : data.workoutCalendarAccum[data.activeWorkoutDate]?.statusDescription;
    return status?.toLowerCase() === 'completed';
  });
  const first = day?.workoutItems?.[0];
  if (!first) return null;
  return (
    <Pressable
      aria-label="Start workout"
      onPress={() => openItem(first, 0, 0)}
      style={[styles.start, { backgroundColor: isCompleted ? colors.green : colors.lightBlue }]}
    >
      <GlyphIcon color="white" name={isCompleted ? 'checkmark' : 'play-filled'} size={20} />
    </Pressable>
  );
}

function AthleteButton() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const athlete = useAppSelector(({ shared }) => shared.data.sharedAthlete);
  if (!athlete) return null;
  return (
    <Pressable aria-label="Select another athlete" onPress={() => dispatch(setAthletePickerVisibility(true))}>
      <Avatar border borderSize={3} data={athlete} size={50} source={{ uri: athlete.pic }} />
      <View style={styles.swap}>
        <GlyphIcon name="swap" size={12} />
      </View>
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  row: { alignItems: 'center', flexDirection: 'row', gap: 16, height: 77, paddingBottom: 10, paddingHorizontal: 16 },
  title: { flex: 1, justifyContent: 'center', minHeight: 48 },
  // Two lines have room below a name: otherwise phones cut off its lower edge.
  light: { color: colors.hint, lineHeight: 17 },
  start: { alignItems: 'center', borderRadius: radius.round, height: 54, justifyContent: 'center', width: 54 },
  swap: {
    alignItems: 'center',
    backgroundColor: colors.page,
    borderRadius: radius.round,
    height: 22,
    justifyContent: 'center',
    position: 'absolute',
    right: -4,
    top: -4,
    width: 22,
  },
}));
