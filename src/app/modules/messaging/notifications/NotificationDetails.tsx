import { useNavigation } from '@react-navigation/native';
import { useEffect, useLayoutEffect } from 'react';
import { ScrollView, View } from 'react-native';

import { telling } from '@/shared/feedback/telling';
import { useLoaded } from '@/shared/loading/useLoaded';
import { MediaStrip } from '@/shared/media/MediaStrip';
import { openAppLink } from '@/shared/navigation/appLinks';
import type { PageParams } from '@/shared/navigation/pages';
import { readMentions } from '@/shared/text/readMentions';
import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { Card } from '@/shared/ui/Card';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { NotLoadedYet } from '@/shared/ui/NotLoadedYet';
import { PopupMenu } from '@/shared/ui/PopupMenu';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { Medium } from '../components/Medium';
import type { NotificationAsset } from '../types';
import {
  deleteNotifications,
  fetchNotificationAssetDetailsNew,
  type NotificationKey,
  notificationPath,
  updateNotification,
} from './notificationsOperations';

/** One notification, with a button to what it is about. */
export function NotificationDetails({ notificationId, accountCode }: PageParams['NotificationDetails']) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const key = { accountCode, id: notificationId };
  const loaded = useLoaded(
    ({ notifications }) => notifications.data.notificationAsset,
    notificationPath(key),
    fetchNotificationAssetDetailsNew,
  );
  const { data, isGone } = loaded;
  const isUnread = data && !data.read;
  // Once for each visit: the user may mark it as unread again.
  // biome-ignore lint/correctness/useExhaustiveDependencies: what comes later is his choice
  useEffect(() => {
    if (isUnread) void dispatch(updateNotification(key, true));
  }, [data === undefined]);
  const remove = () => {
    void dispatch(deleteNotifications([key]));
    navigation.goBack();
  };
  useLayoutEffect(() => {
    navigation.setOptions({
      headerRight: () => (data ? <Options notification={key} isRead={Boolean(data.read)} onDelete={remove} /> : null),
    });
  });

  if (data) return <Details accountCode={accountCode} notification={data} />;
  if (isGone) {
    return (
      <View style={styles.gone}>
        <Text size="small" textAlign="center">
          Content is no longer available. Click below to delete this notification.
        </Text>
        <Button label="Delete Notification" look="danger" onPress={remove} />
      </View>
    );
  }
  return <NotLoadedYet loaded={loaded} text="This notification could not be loaded." />;
}

type OptionsProps = { notification: NotificationKey; isRead: boolean; onDelete: () => void };

function Options({ notification, isRead, onDelete }: OptionsProps) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  return (
    <PopupMenu
      items={[
        {
          glyph: isRead ? 'alert-on' : 'checkmark',
          label: `Mark as ${isRead ? 'unread' : 'read'}`,
          onPress: () => void dispatch(telling(updateNotification(notification, !isRead))),
        },
        { glyph: 'trashcan', isDestructive: true, label: 'Delete', onPress: onDelete },
      ]}
      label="Options for this notification"
    >
      <GlyphIcon name="dots" size={22} style={styles.dots} />
    </PopupMenu>
  );
}

function Details({ notification, accountCode }: { notification: NotificationAsset; accountCode: number }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const navigation = useNavigation();
  const isElsewhere = useCurrentUser().accountCode !== accountCode;
  const organisation = useAppSelector(({ auth }) => auth.data.userAccounts.find(({ id }) => id === accountCode)?.name);
  const { icon, title, body, media, postText, actionButtonText, mobileAppDeepLink } = notification;
  const [first, ...others] = media;
  const follow = () => {
    if (!isElsewhere) navigation.goBack();
    openAppLink(mobileAppDeepLink, accountCode);
  };
  return (
    <ScrollView contentContainerStyle={styles.page} showsVerticalScrollIndicator={false}>
      <Card style={styles.card}>
        <View style={styles.circle}>
          <GlyphIcon name={icon} size={24} />
        </View>
        <Text fontWeight="700" role="heading" size="large" textAlign="center">
          {title}
        </Text>
        {isElsewhere && organisation ? (
          <Text color={colors.quiet} size="small" textAlign="center">
            {organisation}
          </Text>
        ) : null}
      </Card>
      <Card style={styles.card}>
        <Text fontWeight="700" textAlign="center">
          {body}
        </Text>
        {others.length ? (
          <View style={styles.strip}>
            <MediaStrip media={media} tileHeight={150} tileWidth={200} />
          </View>
        ) : null}
        {first && !others.length ? <Medium medium={first} /> : null}
        {postText ? (
          <Text size="large" textAlign="center">
            {`"${readMentions(postText)}"`}
          </Text>
        ) : null}
        {actionButtonText ? <Button label={actionButtonText} onPress={follow} style={styles.button} /> : null}
      </Card>
    </ScrollView>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { gap: 20, padding: 16, paddingBottom: 48 },
  card: { alignItems: 'center', gap: 20, padding: 20 },
  circle: {
    alignItems: 'center',
    borderColor: colors.text,
    borderRadius: radius.round,
    borderWidth: 2,
    height: 56,
    justifyContent: 'center',
    width: 56,
  },
  strip: { alignSelf: 'stretch' },
  button: { minWidth: '60%' },
  gone: { flex: 1, gap: 24, justifyContent: 'center', padding: 48 },
  dots: { alignSelf: 'center' },
}));
