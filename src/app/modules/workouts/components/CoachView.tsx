import { View } from 'react-native';

import { setAthletePickerVisibility } from '@/shared/state/actions';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { PageHeaderText } from '@/shared/ui/PageHeaderText';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

/** In place of what a coach sees of an athlete, until one is chosen. */
export function CoachView() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const isProgram = useAppSelector(({ workouts }) => workouts.data.isViewingProgramLibrary);
  return (
    <View style={styles.page}>
      <PageHeaderText>{isProgram ? 'Programs' : 'Workouts'}</PageHeaderText>
      <View style={styles.middle}>
        <View style={styles.card}>
          <GlyphIcon name="lift" size={48} />
          <Text size="large" textAlign="center">
            {`Select an athlete below to view ${isProgram ? 'programs' : 'workouts'}`}
          </Text>
        </View>
      </View>
      <Button
        label="Select an Athlete"
        onPress={() => dispatch(setAthletePickerVisibility(true))}
        style={styles.button}
      />
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1, paddingBottom: 32 },
  middle: { flex: 1, justifyContent: 'center', paddingHorizontal: 32 },
  card: {
    alignItems: 'center',
    backgroundColor: colors.panel,
    borderRadius: radius.card,
    gap: 16,
    padding: 32,
  },
  button: { alignSelf: 'center', height: 50, width: '75%' },
}));
