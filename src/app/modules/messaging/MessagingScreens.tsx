import { createNativeStackNavigator } from '@react-navigation/native-stack';

import { BackButton } from '@/shared/navigation/BackButton';
import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';
import { navigate } from '@/shared/navigation/navigationRef';
import { stackOptions } from '@/shared/navigation/StackHeader';
import { useFadingTitle } from '@/shared/navigation/useFadingTitle';
import { IconButton } from '@/shared/ui/IconButton';
import { plainPage } from '@/shared/ui/PlainPage';
import { useAppSelector, useCurrentUser } from '@/store/hooks';

const Messaging = plainPage('Messaging');
const NotificationsWrapper = plainPage('Notifications');
const ConversationsWrapper = plainPage('Conversations');
const ConversationScreen = plainPage('Conversation');
const SelectRecipientsScreen = plainPage('Recipients');
const SelectRecipientTypeScreen = plainPage('Recipients');
const ShowParticipantsScreen2 = plainPage('Participants');
const NotificationDetailsWrapper = plainPage('Notification');

const Stack = createNativeStackNavigator();

const openNotificationSettings = () =>
  navigate('Tabs', {
    screen: 'ProfileScreens',
    params: { screen: 'Settings', params: { openPushNotificationsOnRender: true } },
  });

/** Conversations and notifications; in an organisation without messaging the notifications alone. */
export function MessagingScreens() {
  const hasMessaging = Boolean(useCurrentUser().userSettings?.messaging);
  const activeTab = useAppSelector(({ messaging }) => messaging.data.activeTab);
  const conversationTitle = useAppSelector(({ conversations }) => conversations.data.activeConversation.title);
  const fadingTitle = useFadingTitle('MessagingScreens');
  return (
    <Stack.Navigator screenOptions={{ ...stackOptions, headerLeft: () => <BackButton /> }}>
      <Stack.Group screenOptions={{ animation: 'slide_from_right' }}>
        <Stack.Screen
          name="Messaging"
          component={hasMessaging ? Messaging : NotificationsWrapper}
          options={({ navigation }) => ({
            headerLeft: () => <HeaderLeftMenu navigation={navigation} />,
            headerTitle: hasMessaging ? '' : fadingTitle('Notifications'),
            headerRight: () =>
              hasMessaging && activeTab === 'conversations' ? null : (
                <IconButton
                  glyph="settings"
                  size={22}
                  label="Notification settings"
                  onPress={openNotificationSettings}
                />
              ),
          })}
        />
        <Stack.Screen
          name="Conversations"
          component={ConversationsWrapper}
          options={({ navigation }) => ({
            headerLeft: () => <HeaderLeftMenu navigation={navigation} />,
            headerTitle: fadingTitle('Conversations'),
          })}
        />
        <Stack.Screen
          name="ConversationScreen"
          component={ConversationScreen}
          options={{ title: conversationTitle ?? '' }}
        />
      </Stack.Group>
      <Stack.Group screenOptions={{ animation: 'slide_from_bottom' }}>
        <Stack.Screen name="SelectUsersScreen" component={SelectRecipientsScreen} options={{ title: 'Select Users' }} />
        <Stack.Screen
          name="SelectRecipientTypeScreen"
          component={SelectRecipientTypeScreen}
          options={{ title: 'Select Recipient Type' }}
        />
        <Stack.Screen
          name="ShowParticipantsScreen2"
          component={ShowParticipantsScreen2}
          options={{ title: 'Participants' }}
        />
      </Stack.Group>
      <Stack.Screen
        name="NotificationDetails"
        component={NotificationDetailsWrapper}
        options={{ title: 'Notifications' }}
      />
    </Stack.Navigator>
  );
}
