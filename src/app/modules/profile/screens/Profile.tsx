import { useState } from 'react';
import { View } from 'react-native';

import { ImportedDataSection } from '@/modules/workouts';
import { useLoaded } from '@/shared/loading/useLoaded';
import { useFadingTitle } from '@/shared/navigation/useFadingTitle';
import { themed } from '@/shared/theme/Theme';
import { ScrollPage } from '@/shared/ui/lists/ScrollPage';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { PageHeaderText } from '@/shared/ui/PageHeaderText';
import { Tabs } from '@/shared/ui/Tabs';
import { Text } from '@/shared/ui/Text';
import { UserAvatar } from '@/shared/ui/UserAvatar';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useOneAtATime } from '@/shared/useOneAtATime';
import { useCurrentUser } from '@/store/hooks';

import { LatestSession } from '../components/LatestSession';
import { fetchSessionByDate } from '../sessionOperations';
import { useMeShown, useNewestMe } from '../useMe';

const summaries = {
  'Latest Session': 'latest',
  'Last 7 Days': 'multiday?numDays=7',
  'Last 30 Days': 'multiday?numDays=30',
};
type Tab = keyof typeof summaries;
const tabs = (Object.keys(summaries) as Tab[]).map((value) => ({ value, label: value }));

/** The user, and a summary of his training. */
export function Profile() {
  const styles = useStyles();
  const [tab, setTab] = useState<Tab>('Latest Session');
  const { accountCode } = useCurrentUser();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const handleHeaderScroll = useFadingTitle('Profile');
  useNewestMe();
  const me = useMeShown();
  const path = `/me/accounts/${accountCode}/workouts/summary/${summaries[tab]}`;
  const summary = useLoaded(({ profile }) => profile.data.latestSession, path, fetchSessionByDate);
  const date = tab === 'Latest Session' ? summary.data?.sessionDate : undefined;
  const { isRunning, run } = useOneAtATime();
  const choose = (chosen: Tab) => {
    setTab(chosen);
    if (chosen === tab && !offlineOrOfflineModeOn) void run(summary.reload);
  };

  return (
    <ScrollPage
      contentContainerStyle={styles.content}
      onScroll={handleHeaderScroll}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      stickyHeaderIndices={[1]}
      style={styles.page}
    >
      <PageHeaderText>Profile</PageHeaderText>
      <View style={styles.tabs}>
        <Tabs chosen={tab} onChoose={choose} tabs={tabs} />
      </View>
      {offlineOrOfflineModeOn ? (
        <NotLoaded />
      ) : (
        <View style={styles.summary}>
          <View style={styles.person}>
            <UserAvatar size={95} user={me} />
            <Text fontSize={26} fontWeight="800" textAlign="center">
              {`${me.first ?? ''} ${me.last ?? ''}`}
            </Text>
          </View>
          <LatestSession
            importedData={date ? <ImportedDataSection date={date} /> : undefined}
            isReloading={isRunning}
            summary={summary}
            tab={tab}
          />
        </View>
      )}
    </ScrollPage>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page },
  content: { paddingBottom: 48 },
  tabs: { backgroundColor: colors.page },
  person: { alignItems: 'center', gap: 12, paddingVertical: 20 },
  summary: { padding: 16 },
}));
