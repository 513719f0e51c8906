import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTabBarHeight } from '@/shared/navigation/AboveTabs';
import { openPage, openStack } from '@/shared/navigation/openPage';
import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { tabList } from '@/shared/ui/reader/tabList';
import { UserAvatar } from '@/shared/ui/UserAvatar';
import { useAppSelector, useSignedInUser } from '@/store/hooks';

import { CentreButton } from './CentreButton';
import { TabButton } from './TabButton';

/** The tab bar. The organisation's switches decide which tabs there are. */
export function TabBar({ focused, isCovered }: { focused: string; isCovered: boolean }) {
  const styles = useStyles();
  const { bottom, left, right } = useSafeAreaInsets();
  const height = useTabBarHeight();
  const user = useSignedInUser();
  const picture = useAppSelector(({ profile }) => profile.data.me.data?.pic);
  const unread = useAppSelector(({ messaging }) => messaging.data.unreadMessages.data);
  const { colors } = useTheme();
  if (!user || !height) return null;

  const { feed, leaderboard, messaging } = user.userSettings;
  const hasUnread = Boolean(unread?.notificationsUnread || (messaging && unread?.conversationsUnread));
  const tint = (name: string) => (name === focused ? colors.tint : colors.quiet);

  return (
    <View
      {...tabList}
      style={[
        styles.bar,
        { height, paddingBottom: bottom || 20, paddingLeft: left, paddingRight: right },
        // Hidden, not removed: drawing it again would delay the way back.
        isCovered && styles.covered,
      ]}
    >
      <TabButton
        label={feed ? 'Feed' : 'Journal'}
        isFocused={focused === 'FeedScreens'}
        onPress={() => openPage(feed ? 'Feed' : 'Journal')}
      >
        <GlyphIcon name={feed ? 'feed' : 'journal'} color={tint('FeedScreens')} />
      </TabButton>
      {leaderboard ? (
        <TabButton
          label="Leaderboard"
          isFocused={focused === 'Leaderboard'}
          onPress={() => openStack('Tabs/Leaderboard')}
        >
          <GlyphIcon name="ribbon" color={tint('Leaderboard')} />
        </TabButton>
      ) : (
        <TabButton label="Maxes & PRs" isFocused={false} onPress={() => openStack('MaxesScreens')}>
          <GlyphIcon name="clipboard" color={tint('MaxesScreens')} />
        </TabButton>
      )}
      <CentreButton isFocused={focused === 'WorkoutScreens'} onPress={() => openPage('Workouts')} />
      <TabButton
        label={messaging ? 'Messaging' : 'Notifications'}
        hint={hasUnread ? 'unread' : undefined}
        isFocused={focused === 'MessagingScreens'}
        onPress={() => openPage('Messaging')}
      >
        <GlyphIcon name={messaging ? 'message-bubbles' : 'alert-on'} color={tint('MessagingScreens')} />
        {hasUnread ? <View style={[styles.dot, { right: messaging ? -3 : 0 }]} /> : null}
      </TabButton>
      <TabButton
        label={user.admin ? 'Settings' : 'Profile'}
        isFocused={focused === 'ProfileScreens'}
        onPress={() => openPage(user.admin ? 'Settings' : 'Profile')}
      >
        <UserAvatar borderSize={3} size={30} user={{ ...user, pic: picture ?? user.pic }} />
      </TabButton>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  bar: {
    backgroundColor: colors.card,
    borderColor: colors.border,
    borderTopWidth: 1,
    bottom: 0,
    flexDirection: 'row',
    left: 0,
    position: 'absolute',
    right: 0,
  },
  covered: { display: 'none' },
  dot: {
    backgroundColor: colors.red,
    borderRadius: radius.round,
    height: 10,
    position: 'absolute',
    top: 4,
    width: 10,
    zIndex: 1,
  },
}));
