import { StyleSheet } from 'react-native';

import { clearSharedAthlete, setAthletePickerVisibility } from '@/shared/state/actions';
import { useTheme } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { showHiddenWorkoutsToggle } from '../actions';

/**
 * The name of the athlete whom a coach has chosen. A press opens the choice. `ofWorkouts`: also that of hidden
 * workouts.
 */
export function AthleteSelectButton({ ofWorkouts = false }) {
  const dispatch = useAppDispatch();
  const athlete = useAppSelector(({ shared }) => shared.data.sharedAthlete);
  const open = () => {
    dispatch(showHiddenWorkoutsToggle(ofWorkouts));
    dispatch(setAthletePickerVisibility(true));
  };
  return (
    <Button
      label={athlete ? `${athlete.first} ${athlete.last}` : 'Select Athlete'}
      onPress={open}
      style={styles.select}
    />
  );
}

export function ClearAthleteButton() {
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const clear = () => {
    dispatch(clearSharedAthlete());
    dispatch(setAthletePickerVisibility(false));
  };
  return (
    <Pressable onPress={clear} style={styles.clear}>
      <Text color={colors.hint} fontWeight="700">
        Clear Athlete Selection
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  select: { alignSelf: 'center', height: 50, width: '80%' },
  clear: { alignItems: 'center', justifyContent: 'center', minHeight: 44 },
});
