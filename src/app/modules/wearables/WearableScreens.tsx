import { BackButton } from '@/shared/navigation/BackButton';
import { nativeStack } from '@/shared/navigation/nativeStack';
import { goBackTo, openPage, openStack } from '@/shared/navigation/openPage';
import { IconButton } from '@/shared/ui/IconButton';
import { plainPage } from '@/shared/ui/PlainPage';
import { useAppSelector } from '@/store/hooks';

import { isCurrentDeviceConnected } from './health';

const metric = (title: string) => ({
  component: plainPage(title),
  animation: 'default' as const,
  headerLeft: () => <BackButton onPress={() => goBackTo('Wearables')} />,
});

/** The user's health data, and the way to connect a health service. */
export const WearableScreens = nativeStack(
  'WearableStack',
  {
    Wearables: {
      component: plainPage('Wearable Data'),
      headerLeft: () => <BackButton onPress={() => openStack('Tabs')} />,
      headerRight: () => <ConnectionButton />,
    },
    WearableOnboardingScreen: {
      component: plainPage('Wearables', 'own'),
      animation: 'slide_from_bottom',
      headerShown: false,
    },
    WearableOnboardingScreen2: {
      component: plainPage('Connect A Device', 'own'),
      animation: 'slide_from_bottom',
      headerShown: false,
    },
    DataSettingScreen: { component: plainPage('Data Settings', 'own'), headerShown: false },
    WearableConnectedScreen: { component: plainPage('Connected', 'own'), headerShown: false },
    HeartRateScreen: metric('Heart Rate'),
    HeartRateVariabilityScreen: metric('Heart Rate Variability'),
    StepsScreen: metric('Steps'),
    HoursSleptScreen: metric('Sleep'),
    CaloriesBurnedScreen: metric('Passive Calories Burned'),
    ActiveEnergyBurnedScreen: metric('Active Calories Burned'),
  },
  { animation: 'slide_from_right' },
);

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
