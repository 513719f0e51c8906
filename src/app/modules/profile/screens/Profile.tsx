import { useState } from 'react';
import { View } from 'react-native';

import { ImportedDataSection } from '@/modules/workouts';
import { useFadingTitle } from '@/shared/navigation/useFadingTitle';
import { themed } from '@/shared/theme/Theme';
import { Avatar } from '@/shared/ui/Avatar';
import { PageHeaderText } from '@/shared/ui/PageHeaderText';
import { ScrollPage } from '@/shared/ui/ScrollPage';
import { Tabs } from '@/shared/ui/Tabs';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useLoaded } from '@/shared/useLoaded';
import { useWhenOnline } from '@/shared/useWhenOnline';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { LatestSession } from '../components/LatestSession';
import { fetchProfile } from '../operations';
import { fetchSessionByDate } from '../sessionOperations';
import { useMe } from '../useMe';

const summaries = {
  'Latest Session': 'latest',
  'Last 7 Days': 'multiday?numDays=7',
  'Last 30 Days': 'multiday?numDays=30',
};
type Tab = keyof typeof summaries;
const tabs = (Object.keys(summaries) as Tab[]).map((value) => ({ value, label: value }));

/** The user, and how his training went. */
export function Profile() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const { first = '', last = '', pic, userSkin } = useMe();
  const handleHeaderScroll = useFadingTitle('Profile');
  useWhenOnline(() => void dispatch(fetchProfile()));
  return (
    <ScrollPage
      contentContainerStyle={styles.content}
      onScroll={handleHeaderScroll}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      style={styles.page}
    >
      <PageHeaderText>Profile</PageHeaderText>
      {offlineOrOfflineModeOn ? (
        <Text style={styles.offline}>Unavailable while offline</Text>
      ) : (
        <>
          <View style={styles.person}>
            <Avatar
              border
              data={{ first, last, gradientColors: userSkin?.gradientColors }}
              size={95}
              source={{ uri: pic }}
            />
            <Text fontSize={26} fontWeight="800">
              {`${first} ${last}`}
            </Text>
          </View>
          <Summaries />
        </>
      )}
    </ScrollPage>
  );
}

function Summaries() {
  const styles = useStyles();
  const { accountCode } = useCurrentUser();
  const [tab, setTab] = useState<Tab>('Latest Session');
  const path = `/me/accounts/${accountCode}/workouts/summary/${summaries[tab]}`;
  const { data } = useLoaded(({ profile }) => profile.data.latestSession, path, fetchSessionByDate);
  // What was imported is at hand for the day view's date only.
  const shownDay = useAppSelector(({ workoutCalendar }) => workoutCalendar.data.activeWorkoutDate);
  const isDayOfSession = tab === 'Latest Session' && data?.sessionDate === shownDay;
  return (
    <>
      <Tabs chosen={tab} onChoose={setTab} tabs={tabs} />
      <View style={styles.summary}>
        <LatestSession importedData={isDayOfSession ? <ImportedDataSection /> : undefined} path={path} tab={tab} />
      </View>
    </>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page },
  content: { paddingBottom: 48 },
  offline: { color: colors.quiet, marginTop: '40%', textAlign: 'center' },
  person: { alignItems: 'center', gap: 12, paddingBottom: 20 },
  summary: { padding: 16 },
}));
