import { View } from 'react-native';

import type { PageParams } from '@/shared/navigation/pages';
import { themed } from '@/shared/theme/Theme';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { Tabs } from '@/shared/ui/Tabs';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { type MessagingTab, setActiveTab } from './actions';
import { ConversationList } from './conversations/ConversationList';
import { NotificationList } from './notifications/NotificationList';
import { useHasMessaging } from './useHasMessaging';

const badge = (count = 0) => (count > 9 ? '9+' : count ? String(count) : undefined);

/** Conversations and notifications, or only the latter in an organisation without messaging. */
export function MessagingHub({ reRender }: PageParams['Messaging']) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const hasMessaging = useHasMessaging();
  const chosen = useAppSelector(({ messaging }) => messaging.data.activeTab);
  const unread = useAppSelector(({ messaging }) => messaging.data.unreadMessages.data);
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const tab: MessagingTab = hasMessaging ? chosen : 'notifications';
  const List = tab === 'conversations' ? ConversationList : NotificationList;
  const name = tab === 'conversations' ? 'Messaging is' : 'Notifications are';
  return (
    <View style={styles.page}>
      {hasMessaging ? (
        <Tabs
          chosen={tab}
          onChoose={(value) => dispatch(setActiveTab(value))}
          tabs={[
            { value: 'conversations', label: 'Conversations', badge: badge(unread?.conversationsUnread) },
            { value: 'notifications', label: 'Notifications', badge: badge(unread?.notificationsUnread) },
          ]}
        />
      ) : null}
      {offlineOrOfflineModeOn ? (
        <NotLoaded offlineText={`${name} unavailable while offline`} />
      ) : (
        <List reRender={reRender} />
      )}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
}));
