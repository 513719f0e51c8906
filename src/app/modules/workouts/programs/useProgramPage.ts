import { useWhenOnline } from '@/shared/useWhenOnline';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { setIsViewingProgramLibrary } from '../actions';

/** For each page of the program library: loads what it shows. */
export function useProgramPage(load: () => void) {
  const dispatch = useAppDispatch();
  const isViewingPrograms = useAppSelector(({ workouts }) => workouts.data.isViewingProgramLibrary);
  useWhenOnline(() => {
    // Being offline has ended it, or a browser opened the page by its address.
    if (!isViewingPrograms) dispatch(setIsViewingProgramLibrary(true));
    load();
  });
}
