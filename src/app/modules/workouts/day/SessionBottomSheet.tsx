import { useState } from 'react';
import { ScrollView } from 'react-native';

import { fetchSessionByDate, LatestSession } from '@/modules/profile';
import { useFrameSize } from '@/platform/frame';
import { useLoaded } from '@/shared/loading/useLoaded';
import { useWhenSent } from '@/shared/loading/useWhenSent';
import { themed, useTheme } from '@/shared/theme/Theme';
import { DockedSheet } from '@/shared/ui/sheets/DockedSheet';
import { useSettled } from '@/shared/useSettled';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { ImportedDataButton } from '../importedData/ImportedDataButton';
import { ImportedDataSection } from '../importedData/ImportedDataSection';
import { ProgramDaySummary } from '../programs/ProgramDaySummary';
import { shownDay } from './chosenDay';
import { dateSummaryPath, fetchDaySummary } from './daySummary';
import { SessionHeader } from './SessionHeader';

const LOW = 101;

/** The summary is loaded with the day, and again as the sheet opens, unless that was less than this long ago (ms). */
const JUST_LOADED = 60_000;

/** The sheet below the day. Pulled up, it shows the summary. */
export function SessionBottomSheet() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { colors } = useTheme();
  const { height } = useFrameSize();
  const { admin } = useCurrentUser();
  const [index, setIndex] = useState(0);
  const path = useAppSelector(dateSummaryPath);
  const settled = useSettled(path);
  const loaded = useLoaded(({ profile }) => profile.data.latestSession, settled, fetchSessionByDate);
  // Until another date is asked for, nothing is known of it.
  const summary = settled === path ? loaded : { ...loaded, data: undefined, hasFailed: false };
  const loadedAt = useAppSelector(({ profile }) => profile.data.latestSession.at ?? 0);
  useWhenSent(() => void dispatch(fetchDaySummary()));
  const isProgram = useAppSelector(({ workouts }) => workouts.data.isViewingProgramLibrary);
  const isEmpty = useAppSelector((state) => !shownDay(state)?.workoutItems?.length);
  // In this place an athlete finds programs to choose.
  if (isProgram && isEmpty && !admin) return null;

  const move = (to: number) => {
    setIndex(to);
    if (to > index && Date.now() - loadedAt > JUST_LOADED) void summary.reload();
  };
  return (
    <>
      <ImportedDataButton onOpen={() => move(1)} />
      <DockedSheet
        background={colors.panel}
        header={<SessionHeader isOpen={index > 0} onToggle={() => move(1 - index)} />}
        index={index}
        onMove={move}
        snapPoints={[LOW, height < 800 ? 400 : 550]}
      >
        <ScrollView contentContainerStyle={styles.summary}>
          {isProgram ? (
            <ProgramDaySummary infoCardBackgroundColor={colors.page} />
          ) : (
            <LatestSession
              importedData={<ImportedDataSection />}
              infoCardBackgroundColor={colors.page}
              summary={summary}
            />
          )}
        </ScrollView>
      </DockedSheet>
    </>
  );
}

const useStyles = themed(() => ({ summary: { paddingBottom: 80, paddingHorizontal: 16 } }));
