import { useNextTry } from '@/shared/loading/useNextTry';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { useIsLate } from '@/shared/useIsLate';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { NoResults } from '../components/NoResults';
import { chosenDay } from './chosenDay';
import { loadChosenDay } from './dayOperations';
import { useWorkouts } from './useWorkouts';
import { WorkoutListShimmer } from './WorkoutListShimmer';

/** Stands in for a day that is loading, or could not be loaded. */
export function NoDay() {
  const dispatch = useAppDispatch();
  const { handleLoadDay } = useWorkouts();
  const isLoading = useAppSelector(({ workouts }) => workouts.ui.isWorkoutsLoading);
  const isChosen = useAppSelector((state) => chosenDay(state) !== undefined);
  const isLate = useIsLate(100);
  useNextTry(isLate && isChosen && !isLoading, () => void dispatch(loadChosenDay({ isQuiet: true })));

  if (!isLate) return null;
  if (isLoading) return <WorkoutListShimmer />;
  if (!isChosen) return <NoResults />;
  return <NotLoaded onRetry={handleLoadDay} text="This day could not be loaded." />;
}
