import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect } from 'react';
import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { BackButton } from '@/shared/navigation/BackButton';
import { navigate } from '@/shared/navigation/navigationRef';
import { themed } from '@/shared/theme/Theme';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppSelector } from '@/store/hooks';

import { ActiveProgramCard } from '../components/programs/ActiveProgramCard';
import { ProgramCard, ProgramCardPlaceholders } from '../components/programs/ProgramCard';
import { ProgramHeader } from '../components/programs/ProgramHeader';
import { contentTexts } from '../countText';
import { programList } from '../programs/programLists';
import { useProgramPage } from '../programs/useProgramPage';
import { usePrograms } from '../programs/usePrograms';
import type { DayBasedProgramWeek } from '../types';

/** A program: the session to go on with, and its weeks. */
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
  const weeks = useAppSelector(programList('programWeeks'));
  const isLoading = useAppSelector(({ programs }) => programs.data.fetchingProgramWeeks);
  const { handleLoadWeeks, handleLoadNextSession, handleOpenWeek } = usePrograms();

  // What opens the page loads them; not without a network.
  useProgramPage(() => {
    if (!weeks && !isLoading) void handleLoadWeeks();
  });

  // Whatever changed in the weeks may have changed what comes next. Before they are drawn, so that no old one flashes up.
  const follow = useEffectEvent(() => void handleLoadNextSession());
  useLayoutEffect(() => {
    if (weeks?.length) follow();
  }, [weeks]);

  const open = (week: DayBasedProgramWeek) => {
    handleOpenWeek(week);
    navigate('Tabs', { screen: 'ProgramLibraryScreens', params: { screen: 'ProgramDay' } });
  };

  return (
    <View style={styles.page}>
      <ProgramHeader />
      <ScrollView contentContainerStyle={styles.content}>
        {isLoading || weeks?.length ? (
          <>
            <NextWorkout />
            <Heading title="All Workouts" />
          </>
        ) : (
          <Text style={styles.notice}>There are no program weeks available</Text>
        )}
        {weeks?.map((week) => (
          <ProgramCard
            handlePress={() => open(week)}
            key={week.trueWeekNum}
            {...contentTexts(week.numberOfActiveDays, 'Session', week)}
            title={week.weekTitle}
          />
        ))}
        {isLoading && !weeks?.length ? <ProgramCardPlaceholders /> : null}
      </ScrollView>
    </View>
  );
}

function NextWorkout() {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const session = useAppSelector(programList('programActive'));
  const isLoading = useAppSelector(
    ({ programs: { data } }) =>
      data.fetchingProgramActive || data.fetchingProgramWeeks || (data.fetchingProgramWeek && isFocused),
  );
  const { handleOpenNextSession } = usePrograms();
  const open = async () => {
    const isOpen = await handleOpenNextSession();
    // Not for one who has left meanwhile.
    if (isOpen && navigation.isFocused())
      navigate('Tabs', { screen: 'WorkoutScreens', params: { screen: 'Workouts' } });
  };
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
  page: { backgroundColor: colors.background[0], flex: 1 },
  back: { alignItems: 'flex-start', height: 56, justifyContent: 'center' },
  content: { paddingHorizontal: 16, paddingVertical: 8 },
  notice: { color: colors.lightText[0], fontSize: 20, paddingVertical: 32, textAlign: 'center' },
}));
