import { useNavigation } from '@react-navigation/native';
import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { BackButton } from '@/shared/navigation/BackButton';
import { openPage } from '@/shared/navigation/openPage';
import { useIsInFront } from '@/shared/navigation/useIsInFront';
import { textSize } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { PartNotLoaded } from '@/shared/ui/PartNotLoaded';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppSelector } from '@/store/hooks';

import type { DayBasedProgramWeek } from '../types';
import { ActiveProgramCard } from './ActiveProgramCard';
import { contentTexts } from './countText';
import { ProgramCard, ProgramCardPlaceholders } from './ProgramCard';
import { ProgramHeader } from './ProgramHeader';
import { isProgramListLoading, programList } from './programLists';
import { useProgramList } from './useProgramList';
import { useProgramPage } from './useProgramPage';
import { usePrograms } from './usePrograms';

/** A program: the next session, and its weeks. */
export function ProgramSessions() {
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  return offlineOrOfflineModeOn ? <Unavailable /> : <Sessions />;
}

function Unavailable() {
  const styles = useStyles();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <View style={styles.back}>
        <BackButton />
      </View>
      <Text style={styles.notice}>Unavailable while offline</Text>
    </View>
  );
}

function Sessions() {
  const styles = useStyles();
  const { data: weeks, hasFailed, isGone, reload } = useProgramList('programWeeks');
  const { handleOpenWeek } = usePrograms();
  useProgramPage();

  const open = (week: DayBasedProgramWeek) => {
    handleOpenWeek(week);
    openPage('ProgramDay');
  };

  return (
    <View style={styles.page}>
      <ProgramHeader />
      <ScrollView contentContainerStyle={styles.content}>
        {hasFailed ? (
          <NotLoaded isGone={isGone} onRetry={reload} text="The program weeks could not be loaded." />
        ) : weeks?.length === 0 ? (
          <Text style={styles.notice}>There are no program weeks available</Text>
        ) : (
          <>
            <NextWorkout />
            <Heading title="All Workouts" />
          </>
        )}
        {weeks?.map((week) => (
          <ProgramCard
            handlePress={() => open(week)}
            key={week.trueWeekNum}
            {...contentTexts(week.numberOfActiveDays, 'Session', week)}
            title={week.weekTitle}
          />
        ))}
        {weeks || hasFailed ? null : <ProgramCardPlaceholders />}
      </ScrollView>
    </View>
  );
}

function NextWorkout() {
  const navigation = useNavigation();
  const isInFront = useIsInFront();
  const { data: session, hasFailed, reload } = useProgramList('programActive');
  // The last answer may be outdated.
  const isAsking = useAppSelector(isProgramListLoading('programActive'));
  const isOpening = useAppSelector(isProgramListLoading('programWeek')) && isInFront;
  const isLoading = useAppSelector(programList('programWeeks')) === undefined || isAsking || isOpening;
  const { handleOpenNextSession } = usePrograms();
  const open = async () => {
    const isOpen = await handleOpenNextSession();
    // Unless the user has left meanwhile.
    if (isOpen && navigation.isFocused()) openPage('Workouts');
  };
  if (hasFailed) {
    return (
      <PartNotLoaded onRetry={reload} style={{ paddingHorizontal: 0 }} text="The next workout could not be loaded." />
    );
  }
  if (!isLoading && !session) return null;
  return (
    <>
      <Heading title="Next Workout" />
      {isLoading || !session ? (
        <ProgramCardPlaceholders count={1} height={200} />
      ) : (
        <ActiveProgramCard handlePress={open} session={session} />
      )}
    </>
  );
}

const Heading = ({ title }: { title: string }) => (
  <TitleText fontWeight="700" marginBottom={12} marginTop={8}>
    {title}
  </TitleText>
);

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  back: { alignItems: 'flex-start', height: 56, justifyContent: 'center' },
  content: { paddingHorizontal: 16, paddingVertical: 8 },
  notice: { color: colors.hint, fontSize: textSize.title, paddingVertical: 32, textAlign: 'center' },
}));
