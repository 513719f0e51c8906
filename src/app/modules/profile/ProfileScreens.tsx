import { createNativeStackNavigator } from '@react-navigation/native-stack';

import { BackButton } from '@/shared/navigation/BackButton';
import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';
import { stackOptions } from '@/shared/navigation/StackHeader';
import { useFadingTitle } from '@/shared/navigation/useFadingTitle';
import { IconButton } from '@/shared/ui/IconButton';
import { plainPage } from '@/shared/ui/PlainPage';
import { useCurrentUser } from '@/store/hooks';

const ProfileScreen = plainPage('Profile');
const SettingsScreen = plainPage('Settings');
const AccountSettingsScreen = plainPage('Account Settings');
const DeleteAccountScreen = plainPage('Delete Account');
const Acknowledgements = plainPage('Acknowledgements');

const Stack = createNativeStackNavigator();

const settingsRoute = ['Settings', { openPushNotificationsOnRender: false }] as const;

/** The profile, the settings and their pages. A coach has no profile and comes straight to the settings. */
export function ProfileScreens() {
  const { admin } = useCurrentUser();
  const fadingTitle = useFadingTitle('ProfileScreens');
  return (
    <Stack.Navigator screenOptions={stackOptions}>
      <Stack.Screen
        name="Profile"
        component={ProfileScreen}
        options={({ navigation }) => ({
          headerLeft: () => <HeaderLeftMenu navigation={navigation} />,
          headerTitle: fadingTitle('Profile'),
          headerRight: () => (
            <IconButton
              glyph="settings"
              size={22}
              label="Settings"
              onPress={() => navigation.navigate(...settingsRoute)}
            />
          ),
        })}
      />
      <Stack.Screen
        name="Settings"
        component={SettingsScreen}
        options={({ navigation }) => ({
          headerLeft: () =>
            admin ? (
              <HeaderLeftMenu navigation={navigation} />
            ) : (
              <BackButton onPress={() => navigation.popTo('Profile')} />
            ),
          headerTitle: fadingTitle('Settings'),
        })}
      />
      <Stack.Group
        screenOptions={({ navigation }) => ({
          headerLeft: () => <BackButton onPress={() => navigation.popTo(...settingsRoute)} />,
        })}
      >
        <Stack.Screen
          name="Account Settings"
          component={AccountSettingsScreen}
          options={{ headerTitle: fadingTitle('Account Settings') }}
        />
        <Stack.Screen name="Delete Account" component={DeleteAccountScreen} options={{ title: '' }} />
      </Stack.Group>
      <Stack.Screen
        name="Acknowledgements"
        component={Acknowledgements}
        options={{ headerLeft: () => <BackButton />, headerTitle: fadingTitle('Acknowledgements') }}
      />
    </Stack.Navigator>
  );
}
