import { createNativeStackNavigator } from '@react-navigation/native-stack';

import { BackButton } from '@/shared/navigation/BackButton';
import { navigate } from '@/shared/navigation/navigationRef';
import { stackOptions } from '@/shared/navigation/StackHeader';
import { useFadingTitle } from '@/shared/navigation/useFadingTitle';
import { IconButton } from '@/shared/ui/IconButton';
import { plainPage } from '@/shared/ui/PlainPage';
import { useAppSelector } from '@/store/hooks';

const Wearables = plainPage('Wearable Data');
const WearableOnboardingScreen = plainPage('Wearables', 'own');
const WearableOnboardingScreen2 = plainPage('Connect A Device', 'own');
const DataSettingScreen = plainPage('Data Settings', 'own');
const WearableConnectedScreen = plainPage('Connected', 'own');

const metrics = {
  HeartRateScreen: plainPage('Heart Rate'),
  HeartRateVariabilityScreen: plainPage('Heart Rate Variability'),
  StepsScreen: plainPage('Steps'),
  HoursSleptScreen: plainPage('Sleep'),
  CaloriesBurnedScreen: plainPage('Passive Calories Burned'),
  ActiveEnergyBurnedScreen: plainPage('Active Calories Burned'),
};

const Stack = createNativeStackNavigator();

/** The user's health data, and the way to connect a health service. */
export function WearableScreens() {
  const fadingTitle = useFadingTitle('WearableScreens');
  const isConnected = useAppSelector(
    ({ appleHealthKit, googleFit }) =>
      appleHealthKit.data.isCurrentDeviceConnected || googleFit.data.isCurrentDeviceConnected,
  );
  return (
    <Stack.Navigator screenOptions={{ ...stackOptions, animation: 'slide_from_right' }}>
      <Stack.Screen
        name="Wearables"
        component={Wearables}
        options={{
          headerLeft: () => <BackButton onPress={() => navigate('Tabs')} />,
          headerTitle: fadingTitle('Wearable Data'),
          headerRight: () => (
            <IconButton
              glyph="watch-sync"
              size={30}
              label="Connection"
              onPress={() => navigate(isConnected ? 'WearableOnboardingScreen2' : 'WearableOnboardingScreen')}
            />
          ),
        }}
      />
      <Stack.Group screenOptions={{ headerShown: false }}>
        <Stack.Group screenOptions={{ animation: 'slide_from_bottom' }}>
          <Stack.Screen name="WearableOnboardingScreen" component={WearableOnboardingScreen} />
          <Stack.Screen name="WearableOnboardingScreen2" component={WearableOnboardingScreen2} />
        </Stack.Group>
        <Stack.Screen name="DataSettingScreen" component={DataSettingScreen} />
        <Stack.Screen name="WearableConnectedScreen" component={WearableConnectedScreen} />
      </Stack.Group>
      {Object.entries(metrics).map(([name, component]) => (
        <Stack.Screen
          key={name}
          name={name}
          component={component}
          options={({ navigation }) => ({
            animation: 'default',
            title: '',
            headerLeft: () => <BackButton onPress={() => navigation.popTo('Wearables')} />,
          })}
        />
      ))}
    </Stack.Navigator>
  );
}
