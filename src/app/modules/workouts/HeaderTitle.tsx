import { CustomTitle } from '@/shared/ui/CustomTitle';
import { useAppSelector } from '@/store/hooks';

/** Of the day view: which month the week strip shows, or where its program comes from. */
export function HeaderTitle() {
  const title = useAppSelector(({ workouts: { data } }) =>
    data.isViewingProgramLibrary ? 'Program Library' : data.workoutCalendarStripHeaderText,
  );
  return <CustomTitle title={title ?? ''} fontSize={15} paddingTop={5} />;
}
