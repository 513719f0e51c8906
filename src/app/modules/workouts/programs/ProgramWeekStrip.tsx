import { View } from 'react-native';

import { openPage } from '@/shared/navigation/openPage';
import { themed } from '@/shared/theme/Theme';
import { IconButton } from '@/shared/ui/IconButton';
import { Pressable } from '@/shared/ui/Pressable';
import { Shimmer, ShimmerBar } from '@/shared/ui/Shimmer';
import { Text } from '@/shared/ui/Text';
import { useAppSelector } from '@/store/hooks';

import { shownDay } from '../day/chosenDay';
import { dayPlace } from './countText';
import { programList } from './programLists';
import { usePrograms } from './usePrograms';

/** Replaces the week strip while a program shows: its name and day, and arrows to the days beside it. */
export function ProgramWeekStrip() {
  const styles = useStyles();
  const { handleStepDay } = usePrograms();
  const program = useAppSelector(({ programs }) => programs.data.selectedProgram);
  const day = useAppSelector(({ programs }) => programs.data.selectedProgramDay);
  // Otherwise the session sheet says so.
  const saysSaving = useAppSelector((state) => state.programs.ui.isSaving && !shownDay(state)?.workoutItems?.length);
  const isLoading = useAppSelector(({ workouts }) => workouts.ui.isWorkoutsLoading);
  const days = useAppSelector(programList('allProgramDays'));
  const held = useAppSelector(({ workouts }) => workouts.data.currentWorkout?.trueDayNum);
  const position = days?.findIndex(({ trueDayNum }) => trueDayNum === held);

  const openWeeks = () => openPage('ProgramSessions');

  return (
    <View style={styles.row}>
      <IconButton
        glyph="left-arrow"
        isDisabled={position === 0}
        label="Previous day"
        onPress={() => handleStepDay(-1)}
        style={styles.arrow}
      />
      <Pressable onPress={openWeeks} style={styles.title}>
        <Text size="large" fontWeight="700" numberOfLines={2} textAlign="center">
          {program?.programName}
        </Text>
        {isLoading ? (
          <Shimmer style={styles.bar}>
            <ShimmerBar height={20} width={150} />
          </Shimmer>
        ) : (
          <Text numberOfLines={1} textAlign="center">
            {saysSaving ? 'Saving…' : day && dayPlace(day)}
          </Text>
        )}
      </Pressable>
      <IconButton
        glyph="right-arrow"
        isDisabled={days && position === days.length - 1}
        label="Next day"
        onPress={() => handleStepDay(1)}
        style={styles.arrow}
      />
    </View>
  );
}

const useStyles = themed(() => ({
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between', paddingTop: 10 },
  title: { alignItems: 'center', flex: 1, gap: 2, minHeight: 48 },
  bar: { height: 25, justifyContent: 'center' },
  arrow: { height: 54, width: 54 },
}));
