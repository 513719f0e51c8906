import { Pressable, View } from 'react-native';

import { navigate } from '@/shared/navigation/navigationRef';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Shimmer, ShimmerBar } from '@/shared/ui/Shimmer';
import { Text } from '@/shared/ui/Text';
import { useAppSelector } from '@/store/hooks';

import { programList } from '../programs/programLists';
import { usePrograms } from '../programs/usePrograms';

/** In the week strip's place while a program shows: its name and day, and the ways to the days beside it. */
export function ProgramWeekStrip() {
  const styles = useStyles();
  const { handleLoadWeeks, handleStepDay } = usePrograms();
  const program = useAppSelector(({ programs }) => programs.data.selectedProgram);
  const day = useAppSelector(({ programs }) => programs.data.selectedProgramDay);
  const isLoading = useAppSelector(({ workouts }) => workouts.ui.isWorkoutsLoading);
  const days = useAppSelector(programList('allProgramDays')) ?? [];
  const held = useAppSelector(({ workouts }) => workouts.data.currentWorkout?.trueDayNum);
  const position = days.findIndex(({ trueDayNum }) => trueDayNum === held);

  const openWeeks = () => {
    handleLoadWeeks();
    navigate('Tabs', { screen: 'ProgramLibraryScreens', params: { screen: 'ProgramSessions' } });
  };

  return (
    <View style={styles.row}>
      <Step glyph="left-arrow" isDisabled={position === 0} label="Previous day" onPress={() => handleStepDay(-1)} />
      <Pressable onPress={openWeeks} role="button" style={({ pressed }) => [styles.title, pressed && styles.pressed]}>
        <Text fontSize={18} fontWeight="700" numberOfLines={2} textAlign="center">
          {program?.programName}
        </Text>
        {isLoading ? (
          <Shimmer style={styles.bar}>
            <ShimmerBar height={20} width={150} />
          </Shimmer>
        ) : (
          <Text numberOfLines={1} textAlign="center">
            {`${day?.weekTitle} - ${day?.dayTitle}`}
          </Text>
        )}
      </Pressable>
      <Step
        glyph="right-arrow"
        isDisabled={position === days.length - 1}
        label="Next day"
        onPress={() => handleStepDay(1)}
      />
    </View>
  );
}

type StepProps = { glyph: 'left-arrow' | 'right-arrow'; label: string; isDisabled: boolean; onPress: () => void };

function Step({ glyph, label, isDisabled, onPress }: StepProps) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <Pressable
      aria-disabled={isDisabled}
      aria-label={label}
      disabled={isDisabled}
      onPress={onPress}
      role="button"
      style={({ pressed }) => [styles.arrow, pressed && styles.pressed]}
    >
      <GlyphIcon color={isDisabled ? colors.lightText[2] : colors.text} name={glyph} size={24} />
    </Pressable>
  );
}

const useStyles = themed(() => ({
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between', paddingTop: 10 },
  title: { alignItems: 'center', flex: 1, gap: 2, minHeight: 48 },
  bar: { height: 25, justifyContent: 'center' },
  arrow: { alignItems: 'center', height: 54, justifyContent: 'center', width: 54 },
  pressed: { opacity: 0.5 },
}));
