import { tellIfStale } from '@/shared/feedback/telling';
import { useFadingTitle } from '@/shared/navigation/useFadingTitle';
import { themed } from '@/shared/theme/Theme';
import { today } from '@/shared/time/dates';
import { ScrollPage } from '@/shared/ui/lists/ScrollPage';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { PageHeaderText } from '@/shared/ui/PageHeaderText';
import { Tabs } from '@/shared/ui/Tabs';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setActiveWearablesTab, type WearablesTab } from '../actions';
import { DailyView } from '../components/DailyView';
import { WearablesTrend } from '../components/WearablesTrend';
import { isCurrentDeviceConnected } from '../health';
import { getWearablesTrend, reloadHealthData } from '../operations';
import { trendPath } from '../paths';
import { syncHealthData } from '../sync/syncHealthData';

const tabs: { value: WearablesTab; label: string }[] = [
  { value: 'main', label: 'Daily' },
  { value: 'trend', label: 'Trends' },
];

/** The user's health data: one day, or a trend. */
export function Wearables() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const handleScroll = useFadingTitle('Wearable Data');
  const tab = useAppSelector(({ wearables }) => wearables.data.activeWearablesTab);
  const isConnected = useAppSelector(isCurrentDeviceConnected);
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();

  const choose = (chosen: WearablesTab) => {
    dispatch(setActiveWearablesTab(chosen));
    // A second press loads the trend again. At first that happens by itself.
    if (chosen === 'trend' && tab === 'trend') void dispatch(getWearablesTrend(trendPath(today())));
  };
  const refresh = async () => {
    if (!(await dispatch(syncHealthData()))) tellIfStale(await dispatch(reloadHealthData()));
  };
  return (
    <ScrollPage
      contentContainerStyle={styles.content}
      onRefresh={isConnected ? refresh : undefined}
      onScroll={handleScroll}
      scrollEventThrottle={16}
      style={styles.page}
    >
      <PageHeaderText>Wearable Data</PageHeaderText>
      <Tabs chosen={tab} onChoose={choose} tabs={tabs} />
      {offlineOrOfflineModeOn ? <NotLoaded /> : tab === 'main' ? <DailyView /> : <WearablesTrend />}
    </ScrollPage>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page },
  content: { flexGrow: 1 },
}));
