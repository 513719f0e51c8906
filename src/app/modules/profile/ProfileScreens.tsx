import { BackButton } from '@/shared/navigation/BackButton';
import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';
import { nativeStack } from '@/shared/navigation/nativeStack';
import { goBackTo, openPage } from '@/shared/navigation/openPage';
import { IconButton } from '@/shared/ui/IconButton';
import { useCurrentUser } from '@/store/hooks';

import { AccountSettings } from './screens/AccountSettings';
import { Acknowledgements } from './screens/Acknowledgements';
import { DeleteAccount } from './screens/DeleteAccount';
import { Profile } from './screens/Profile';
import { Settings } from './screens/Settings';

const atRest = { openPushNotificationsOnRender: false };
const backToSettings = () => <BackButton onPress={() => goBackTo('Settings', atRest)} />;

/** The profile, the settings and their pages. */
export const ProfileScreens = nativeStack('Tabs/ProfileScreens', {
  Profile: {
    component: Profile,
    headerLeft: () => <HeaderLeftMenu />,
    headerRight: () => (
      <IconButton glyph="settings" size={22} label="Settings" onPress={() => openPage('Settings', atRest)} />
    ),
  },
  Settings: { component: Settings, headerLeft: () => <SettingsLeft /> },
  'Account Settings': { component: AccountSettings, headerLeft: backToSettings },
  'Delete Account': { component: DeleteAccount, headerLeft: backToSettings },
  Acknowledgements: { component: Acknowledgements },
});

/** Coaches have no profile and come straight to the settings. */
const SettingsLeft = () =>
  useCurrentUser().admin ? <HeaderLeftMenu /> : <BackButton onPress={() => goBackTo('Profile')} />;
