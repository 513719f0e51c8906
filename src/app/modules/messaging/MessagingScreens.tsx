import { BackButton } from '@/shared/navigation/BackButton';
import { DoneButton } from '@/shared/navigation/DoneButton';
import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';
import { nativeStack } from '@/shared/navigation/nativeStack';
import { goBackTo, openPage } from '@/shared/navigation/openPage';
import { IconButton } from '@/shared/ui/IconButton';
import { useAppSelector } from '@/store/hooks';

import { ConversationScreen } from './conversations/ConversationScreen';
import { SelectRecipientTypeScreen } from './conversations/SelectRecipientTypeScreen';
import { SelectUsersScreen } from './conversations/SelectUsersScreen';
import { ShowParticipantsScreen } from './conversations/ShowParticipantsScreen';
import { MessagingHub } from './MessagingHub';
import { NotificationDetails } from './notifications/NotificationDetails';
import { useHasMessaging } from './useHasMessaging';

const toHub = () => goBackTo('Messaging');

export const MessagingScreens = nativeStack('Tabs/MessagingScreens', {
  Messaging: {
    component: MessagingHub,
    animation: 'slide_from_right',
    headerLeft: () => <HeaderLeftMenu />,
    headerRight: () => <NotificationSettingsButton />,
  },
  ConversationScreen: { component: ConversationScreen, animation: 'slide_from_right' },
  SelectUsersScreen: {
    component: SelectUsersScreen,
    animation: 'slide_from_bottom',
    headerLeft: () => <BackButton onPress={toHub} />,
    headerRight: () => <DoneButton onPress={toHub} />,
  },
  SelectRecipientTypeScreen: {
    component: SelectRecipientTypeScreen,
    title: 'Select Recipient Type',
    animation: 'slide_from_bottom',
  },
  ShowParticipantsScreen2: {
    component: ShowParticipantsScreen,
    title: 'Participants',
    animation: 'slide_from_bottom',
  },
  NotificationDetails: { component: NotificationDetails, title: 'Notifications' },
});

function NotificationSettingsButton() {
  const hasMessaging = useHasMessaging();
  const activeTab = useAppSelector(({ messaging }) => messaging.data.activeTab);
  if (hasMessaging && activeTab === 'conversations') return null;
  return (
    <IconButton
      glyph="settings"
      size={22}
      label="Notification settings"
      onPress={() => openPage('Settings', { openPushNotificationsOnRender: true })}
    />
  );
}
