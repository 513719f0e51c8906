import { useWhenShown } from '@/shared/loading/useWhenShown';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setIsViewingProgramLibrary } from '../actions';

/**
 * For each page of the program library: opens the library again if the app was offline, or if a browser opened the page
 * by its address.
 */
export function useProgramPage() {
  const dispatch = useAppDispatch();
  const isViewingPrograms = useAppSelector(({ workouts }) => workouts.data.isViewingProgramLibrary);
  useWhenShown(() => {
    if (!isViewingPrograms) dispatch(setIsViewingProgramLibrary(true));
  });
}
