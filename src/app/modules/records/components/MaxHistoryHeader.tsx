import { View } from 'react-native';

import { openOver } from '@/shared/navigation/openPage';
import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';

import type { ExerciseDetails } from '../types';

type Props = { name: string; athlete: string | undefined; details: ExerciseDetails | undefined };

/** The exercise, for coaches the athlete, and the exercise from whose max this one is derived. */
export function MaxHistoryHeader({ name, athlete, details }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.header}>
      <TitleText fontWeight="700" numberOfLines={2} size="heading">
        {name}
      </TitleText>
      {athlete ? (
        <Text color={colors.quiet} size="large">
          {athlete}
        </Text>
      ) : null}
      {details ? <LinkedExercise details={details} /> : null}
    </View>
  );
}

function LinkedExercise({ details }: { details: ExerciseDetails }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const { linkedMaxExerciseId: exerciseId, linkedMaxExerciseName, linkedMaxPercentage } = details;
  if (!exerciseId) return null;
  const exerciseName = linkedMaxExerciseName ?? '';
  return (
    <Pressable onPress={() => openOver('MaxHistory', { exerciseId, exerciseName })} style={styles.link}>
      <GlyphIcon color={colors.hint} name="link" size={18} />
      <Text numberOfLines={1} style={styles.linkText}>
        {linkedMaxPercentage === null ? exerciseName : `${exerciseName} (${linkedMaxPercentage}%)`}
      </Text>
      <GlyphIcon color={colors.hint} name="right-arrow" size={14} />
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  header: { gap: 4, paddingBottom: 12, paddingHorizontal: 16 },
  link: {
    alignItems: 'center',
    borderColor: colors.border,
    borderRadius: radius.control,
    borderWidth: 1,
    flexDirection: 'row',
    gap: 10,
    justifyContent: 'flex-start',
    marginTop: 8,
    paddingHorizontal: 14,
  },
  linkText: { flex: 1 },
}));
