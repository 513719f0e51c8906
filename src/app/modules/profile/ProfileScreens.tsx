import { BackButton } from '@/shared/navigation/BackButton';
import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';
import { nativeStack } from '@/shared/navigation/nativeStack';
import { goBackTo, openPage } from '@/shared/navigation/openPage';
import { IconButton } from '@/shared/ui/IconButton';
import { plainPage } from '@/shared/ui/PlainPage';
import { useCurrentUser } from '@/store/hooks';

const atRest = { openPushNotificationsOnRender: false };
const backToSettings = () => <BackButton onPress={() => goBackTo('Settings', atRest)} />;

/** The profile, the settings and their pages. */
export const ProfileScreens = nativeStack('Tabs/ProfileScreens', {
  Profile: {
    component: plainPage('Profile'),
    headerLeft: () => <HeaderLeftMenu />,
    headerRight: () => (
      <IconButton glyph="settings" size={22} label="Settings" onPress={() => openPage('Settings', atRest)} />
    ),
  },
  Settings: { component: plainPage('Settings'), headerLeft: () => <SettingsLeft /> },
  'Account Settings': { component: plainPage('Account Settings'), headerLeft: backToSettings },
  'Delete Account': { component: plainPage('Delete Account'), headerLeft: backToSettings },
  Acknowledgements: { component: plainPage('Acknowledgements') },
});

/** A coach has no profile and comes straight to the settings. */
const SettingsLeft = () =>
  useCurrentUser().admin ? <HeaderLeftMenu /> : <BackButton onPress={() => goBackTo('Profile')} />;
