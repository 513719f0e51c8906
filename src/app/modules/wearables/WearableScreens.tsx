import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { BackButton } from '@/shared/navigation/BackButton';
import { nativeStack } from '@/shared/navigation/nativeStack';
import { goBackTo, openPage, openStack } from '@/shared/navigation/openPage';
import { radius } from '@/shared/theme/scale';
import { IconButton } from '@/shared/ui/IconButton';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppSelector } from '@/store/hooks';

import { healthOf, isCurrentDeviceConnected } from './health';
import { DataSettingScreen } from './screens/DataSettingScreen';
import { metricScreen } from './screens/MetricScreen';
import { WearableConnectedScreen } from './screens/WearableConnectedScreen';
import { WearableOnboardingScreen } from './screens/WearableOnboardingScreen';
import { WearableOnboardingScreen2 } from './screens/WearableOnboardingScreen2';
import { Wearables } from './screens/Wearables';
import { METRIC_ID_LIST, type MetricId } from './types';

const metric = (id: MetricId) => ({
  component: metricScreen(id),
  animation: 'default' as const,
  headerLeft: () => <BackButton onPress={() => goBackTo('Wearables')} />,
});

/** The user's health data, and the way to connect a health service. */
export const WearableScreens = nativeStack(
  'WearableStack',
  {
    Wearables: {
      component: Wearables,
      headerLeft: () => <BackButton onPress={() => openStack('Tabs')} />,
      headerRight: () => (
        <>
          <SyncIndicator />
          <ConnectionButton />
        </>
      ),
    },
    WearableOnboardingScreen: {
      component: WearableOnboardingScreen,
      animation: 'slide_from_bottom',
      headerShown: false,
    },
    WearableOnboardingScreen2: {
      component: WearableOnboardingScreen2,
      animation: 'slide_from_bottom',
      headerShown: false,
    },
    DataSettingScreen: { component: DataSettingScreen, headerShown: false },
    WearableConnectedScreen: { component: WearableConnectedScreen, headerShown: false },
    HeartRateScreen: metric(METRIC_ID_LIST.HEART_RATE),
    HeartRateVariabilityScreen: metric(METRIC_ID_LIST.HEART_RATE_VARIABILITY),
    StepsScreen: metric(METRIC_ID_LIST.STEPS),
    HoursSleptScreen: metric(METRIC_ID_LIST.SLEEP),
    CaloriesBurnedScreen: metric(METRIC_ID_LIST.BASAL_ENERGY_BURNED),
    ActiveEnergyBurnedScreen: metric(METRIC_ID_LIST.ACTIVE_ENERGY_BURNED),
  },
  { animation: 'slide_from_right' },
);

function SyncIndicator() {
  const isSyncing = useAppSelector((state) => healthOf(state).ui.isRecentlySyncedDataLoading);
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  if (!isSyncing || offlineOrOfflineModeOn) return null;
  return (
    <View role="status" style={styles.syncing}>
      <Text color="white" fontWeight="600" size="caption">
        Syncing...
      </Text>
      <ActivityIndicator color="white" size={12} />
    </View>
  );
}

function ConnectionButton() {
  const isConnected = useAppSelector(isCurrentDeviceConnected);
  return (
    <IconButton
      glyph="watch-sync"
      size={30}
      label="Connection"
      onPress={() => openPage(isConnected ? 'WearableOnboardingScreen2' : 'WearableOnboardingScreen')}
    />
  );
}

const styles = StyleSheet.create({
  syncing: {
    alignItems: 'center',
    alignSelf: 'center',
    backgroundColor: '#3fbfe1',
    borderRadius: radius.round,
    flexDirection: 'row',
    gap: 6,
    height: 30,
    paddingHorizontal: 10,
  },
});
