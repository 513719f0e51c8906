import { CustomTitle } from '@/shared/ui/CustomTitle';
import { useAppSelector } from '@/store/hooks';

/** The title of the day view: the month of the week strip, or "Program Library". */
export function HeaderTitle() {
  const title = useAppSelector(({ workouts: { data } }) =>
    data.isViewingProgramLibrary ? 'Program Library' : data.workoutCalendarStripHeaderText,
  );
  return <CustomTitle title={title ?? ''} fontSize={15} paddingTop={5} />;
}
