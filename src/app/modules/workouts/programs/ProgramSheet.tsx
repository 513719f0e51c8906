import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { AppBottomSheet } from '@/shared/ui/sheets/AppBottomSheet';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { shownDay } from '../day/chosenDay';
import { Complete } from './Complete';
import { ProgramInfo } from './ProgramInfo';
import { ProgramMenu } from './ProgramMenu';
import { setCurrentlySelectedProgramMenuItem, setIsProgramSheetOpen } from './programActions';
import { SkipOrReset } from './SkipOrReset';
import { useProgramSubject } from './useProgramSubject';
import { usePrograms } from './usePrograms';

const HANDLE = 24;

/** The program menu and its pages. */
export function ProgramSheet() {
  const dispatch = useAppDispatch();
  const isOpen = useAppSelector(({ programs }) => programs.data.isProgramSheetOpen);
  const { height } = useFrameSize();
  const share = useSheetShare();
  const [contentHeight, setContentHeight] = useState(0);
  const { handleLoadPrograms } = usePrograms();

  // Loads the programs, as the entries depend on their progress.
  const load = useEffectEvent(handleLoadPrograms);
  useEffect(() => {
    if (isOpen) load();
  }, [isOpen]);

  const handleDismiss = () => {
    dispatch(setIsProgramSheetOpen(false));
    dispatch(setCurrentlySelectedProgramMenuItem(''));
  };
  return (
    <AppBottomSheet
      isOpen={isOpen}
      label="Program menu"
      onDismiss={handleDismiss}
      renderContent={() => <Page onHeight={setContentHeight} />}
      // Higher where it would hide the last entries on a small phone.
      snapPoints={[Math.min(Math.max(share * height, contentHeight + HANDLE), 0.9 * height)]}
    />
  );
}

function Page({ onHeight }: { onHeight: (height: number) => void }) {
  const page = useAppSelector(({ programs }) => programs.data.currentlySelectedProgramMenuItem);
  return (
    <ScrollView contentContainerStyle={styles.content} key={page} onContentSizeChange={(_, height) => onHeight(height)}>
      {page === 'Info' ? (
        <ProgramInfo />
      ) : page === 'Reset' || page === 'Skip' ? (
        <SkipOrReset page={page} />
      ) : page === 'Complete' || page === 'Complete Program' ? (
        <Complete />
      ) : (
        <ProgramMenu />
      )}
    </ScrollView>
  );
}

/** The sheet's share of the window's height. */
function useSheetShare() {
  const page = useAppSelector(({ programs }) => programs.data.currentlySelectedProgramMenuItem);
  const isViewingPrograms = useAppSelector(({ workouts }) => workouts.data.isViewingProgramLibrary);
  const hasItems = useAppSelector((state) => Boolean(shownDay(state)?.workoutItems?.length));
  const subject = useProgramSubject();
  if (!isViewingPrograms || (subject === 'Week' && page !== 'Info')) return 0.34;
  if (!hasItems && page === '') return 0.3;
  if ((subject === 'Program' && page === 'Reset') || (subject === 'Workout' && page === 'Skip')) return 0.5;
  if (page === 'Info') return 0.9;
  return page === 'Complete' || page === 'Complete Program' ? 0.6 : 0.4;
}

const styles = StyleSheet.create({ content: { paddingBottom: 8, paddingHorizontal: 16 } });
