import { useEffect, useEffectEvent } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { AppBottomSheet } from '@/shared/ui/AppBottomSheet';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { shownDay } from '../chosenDay';
import { setCurrentlySelectedProgramMenuItem, setIsProgramLibraryBottomSheetOpen } from '../programActions';
import { useProgramSubject } from '../useProgramSubject';
import { usePrograms } from '../usePrograms';
import { Complete } from './programs/Complete';
import { ProgramInfo } from './programs/ProgramInfo';
import { ProgramMenu } from './programs/ProgramMenu';
import { SkipOrResetWorkout } from './programs/SkipOrResetWorkout';

/** The program menu and its pages. */
export function ProgramLibraryBottomSheet() {
  const dispatch = useAppDispatch();
  const isOpen = useAppSelector(({ programs }) => programs.data.isProgramLibraryBottomSheetOpen);
  const height = useSheetHeight();
  const { handleLoadPrograms } = usePrograms();

  // What can be done depends on how far the program is.
  const load = useEffectEvent(handleLoadPrograms);
  useEffect(() => {
    if (isOpen) load();
  }, [isOpen]);

  const handleDismiss = () => {
    dispatch(setIsProgramLibraryBottomSheetOpen(false));
    dispatch(setCurrentlySelectedProgramMenuItem(''));
  };
  return (
    <AppBottomSheet
      // The page scrolls; the sheet is drawn by its handle.
      enableContentPanningGesture={false}
      isOpen={isOpen}
      onDismiss={handleDismiss}
      renderContent={() => <Page />}
      snapPoints={[`${height}%`]}
    />
  );
}

function Page() {
  const { bottom } = useSafeAreaInsets();
  const page = useAppSelector(({ programs }) => programs.data.currentlySelectedProgramMenuItem);
  return (
    <ScrollView contentContainerStyle={[styles.content, { paddingBottom: bottom + 8 }]} key={page}>
      {page === 'Info' ? (
        <ProgramInfo />
      ) : page === 'Reset' || page === 'Skip' ? (
        <SkipOrResetWorkout page={page} />
      ) : page === 'Complete' || page === 'Complete Program' ? (
        <Complete />
      ) : (
        <ProgramMenu />
      )}
    </ScrollView>
  );
}

/** In percent of the window. */
function useSheetHeight() {
  const page = useAppSelector(({ programs }) => programs.data.currentlySelectedProgramMenuItem);
  const isViewingPrograms = useAppSelector(({ workouts }) => workouts.data.isViewingProgramLibrary);
  const hasItems = useAppSelector((state) => Boolean(shownDay(state)?.workoutItems?.length));
  const subject = useProgramSubject();
  if (!isViewingPrograms || (subject === 'Week' && page !== 'Info')) return 34;
  if (!hasItems && page === '') return 30;
  if ((subject === 'Program' && page === 'Reset') || (subject === 'Workout' && page === 'Skip')) return 50;
  if (page === 'Info') return 90;
  return page === 'Complete' || page === 'Complete Program' ? 60 : 40;
}

const styles = StyleSheet.create({ content: { paddingHorizontal: 16 } });
