import { useEffect, useState } from 'react';

import { NotLoaded } from '@/shared/ui/NotLoaded';
import { useAppSelector } from '@/store/hooks';

import { chosenDay } from '../day/chosenDay';
import { useWorkouts } from '../day/useWorkouts';
import { NoResults } from './NoResults';
import { WorkoutListShimmer } from './WorkoutListShimmer';

/** While a day is not there: it is on its way, or could not be loaded. */
export function NoDay() {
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
  return <NotLoaded onRetry={handleLoadDay} text="This day could not be loaded." />;
}
