import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';
import { nativeStack } from '@/shared/navigation/nativeStack';
import { openPage } from '@/shared/navigation/openPage';
import { CustomTitle } from '@/shared/ui/CustomTitle';
import { IconButton } from '@/shared/ui/IconButton';
import { plainPage } from '@/shared/ui/PlainPage';
import { useAppSelector, useCurrentUser } from '@/store/hooks';

const Messaging = plainPage('Messaging');
const NotificationsWrapper = plainPage('Notifications');

const useHasMessaging = () => Boolean(useCurrentUser().userSettings?.messaging);

/** Conversations and notifications; in an organisation without messaging the notifications alone. */
export const MessagingScreens = nativeStack('Tabs/MessagingScreens', {
  Messaging: {
    component: () => (useHasMessaging() ? <Messaging /> : <NotificationsWrapper />),
    animation: 'slide_from_right',
    headerLeft: () => <HeaderLeftMenu />,
    headerRight: () => <NotificationSettingsButton />,
  },
  Conversations: {
    component: plainPage('Conversations'),
    animation: 'slide_from_right',
    headerLeft: () => <HeaderLeftMenu />,
  },
  ConversationScreen: {
    component: plainPage('Conversation'),
    animation: 'slide_from_right',
    headerTitle: () => <ConversationTitle />,
  },
  SelectUsersScreen: { component: plainPage('Recipients'), title: 'Select Users', animation: 'slide_from_bottom' },
  SelectRecipientTypeScreen: {
    component: plainPage('Recipients'),
    title: 'Select Recipient Type',
    animation: 'slide_from_bottom',
  },
  ShowParticipantsScreen2: {
    component: plainPage('Participants'),
    title: 'Participants',
    animation: 'slide_from_bottom',
  },
  NotificationDetails: { component: plainPage('Notification'), title: 'Notifications' },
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

const ConversationTitle = () => (
  <CustomTitle title={useAppSelector(({ conversations }) => conversations.data.activeConversation.title)} />
);
