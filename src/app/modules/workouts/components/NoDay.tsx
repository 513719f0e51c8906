import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { Text } from '@/shared/ui/Text';
import { useAppSelector } from '@/store/hooks';

import { chosenDay } from '../day/chosenDay';
import { useWorkouts } from '../day/useWorkouts';
import { NoResults } from './NoResults';
import { WorkoutListShimmer } from './WorkoutListShimmer';

/** While a day is not there: it is on its way, or could not be loaded. */
export function NoDay() {
  const styles = useStyles();
  const { handleLoadDay } = useWorkouts();
  const isLoading = useAppSelector(({ workouts }) => workouts.ui.isWorkoutsLoading);
  const isChosen = useAppSelector((state) => chosenDay(state) !== undefined);

  // A day that comes at once doesn't wait until all this is drawn.
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), 100);
    return () => clearTimeout(timer);
  }, []);

  if (!isLate) return null;
  if (isLoading) return <WorkoutListShimmer />;
  if (!isChosen) return <NoResults />;
  return (
    <View style={styles.page}>
      <Text style={styles.text}>This day could not be loaded.</Text>
      <Button label="Try Again" look="plain" onPress={handleLoadDay} />
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { gap: 8, paddingHorizontal: 32, paddingTop: '35%' },
  text: { color: colors.lightText[1], fontSize: 18, textAlign: 'center' },
}));
