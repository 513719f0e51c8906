import { View } from 'react-native';

import { useListTime } from '@/modules/messaging/components/useListTime';
import { useProgress } from '@/shared/drafts/deleting';
import { useLoadedPages } from '@/shared/loading/useLoadedPages';
import { openPage } from '@/shared/navigation/openPage';
import { useFadingTitle } from '@/shared/navigation/useFadingTitle';
import { themed, useTheme } from '@/shared/theme/Theme';
import { FloatingButton } from '@/shared/ui/FloatingButton';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { ListEnd } from '@/shared/ui/lists/ListEnd';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { PageHeaderText } from '@/shared/ui/PageHeaderText';
import { Text } from '@/shared/ui/Text';
import { useOnChange } from '@/shared/useOnChange';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { ComingRows } from '../components/ComingRows';
import { MarkableList } from '../components/MarkableList';
import { Nothing } from '../components/Nothing';
import { readAloud } from '../components/readAloud';
import { useLiveLink } from '../live/useLiveLink';
import type { NotificationRow } from '../types';
import { useHasMessaging } from '../useHasMessaging';
import { notificationsActions, setBulkList, setNotificationFilterModalOpen } from './notificationsActions';
import { changeChecked, deleteNotifications, notificationPath, notificationsQuestion } from './notificationsOperations';

/** The user's notifications, newest first. */
export function NotificationList({ reRender }: { reRender?: string }) {
  const dispatch = useAppDispatch();
  const { colors } = useTheme();
  const hasMessaging = useHasMessaging();
  const marked = useAppSelector(({ notifications }) => notifications.data.bulkList);
  const filterCount = useAppSelector(({ notifications }) => notifications.data.activeNotificationFilters.types.length);
  const timeOf = useTimeOf();
  const { data, hasFailed, reload, ...pages } = useLoadedPages(
    ({ notifications }) => notifications.data.notifications,
    useAppSelector(notificationsQuestion),
    notificationsActions.fetchNotifications,
  );
  const handleHeaderScroll = useFadingTitle(hasMessaging ? '' : 'Notifications');
  useLiveLink('notifications');
  useOnChange(reRender, reload);

  const open = (row: NotificationRow) => {
    if (!marked) openPage('NotificationDetails', { notificationId: row.id, accountCode: row.accountCode });
  };
  return (
    <>
      <FloatingButton
        badge={filterCount || undefined}
        glyph="filter"
        isAboveBar={marked !== null}
        label="Filter notifications"
        onPress={() => dispatch(setNotificationFilterModalOpen(true))}
      />
      <MarkableList
        actions={(row) => [
          {
            colour: colors.red,
            glyph: 'trashcan',
            label: 'Delete',
            onPress: () => void dispatch(deleteNotifications([row])),
          },
        ]}
        label={({ read, title, body, timestamp }) => readAloud(!read && 'Unread', title, body, timeOf(timestamp))}
        ListEmptyComponent={
          hasFailed ? (
            <NotLoaded onRetry={reload} text="Your notifications could not be loaded." />
          ) : data ? (
            <Nothing glyph="alert-off" text="No Notifications to Display" />
          ) : (
            <ComingRows count={6} />
          )
        }
        ListFooterComponent={data?.length ? <ListEnd list={pages} text="End of Notifications" /> : null}
        ListHeaderComponent={hasMessaging ? null : <PageHeaderText>Notifications</PageHeaderText>}
        marked={marked}
        onDelete={(rows) => dispatch(changeChecked('delete', rows))}
        onMark={(ids) => dispatch(setBulkList(ids))}
        onOpen={open}
        onRead={(rows) => dispatch(changeChecked('read', rows))}
        onRefresh={reload}
        onScroll={handleHeaderScroll}
        pages={pages}
        renderRow={(row) => <NotificationRowItem notification={row} />}
        rows={data ?? []}
      />
    </>
  );
}

function useTimeOf() {
  const listTime = useListTime();
  return (timestamp: number) => (timestamp ? listTime(new Date(1000 * timestamp)) : undefined);
}

function NotificationRowItem({ notification }: { notification: NotificationRow }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const timeOf = useTimeOf();
  const { read, icon, title, body, timestamp } = notification;
  const { underWay } = useProgress(notificationPath(notification));
  return (
    <>
      <View style={[styles.dot, !read && styles.unread]} />
      <GlyphIcon name={icon} size={24} />
      <View style={[styles.texts, underWay !== undefined && styles.pale]}>
        <Text fontWeight="700" numberOfLines={1}>
          {title}
        </Text>
        <Text color={colors.quiet} numberOfLines={1} size="caption">
          {body}
        </Text>
      </View>
      <Text color={colors.quiet} size="caption">
        {underWay ?? timeOf(timestamp)}
      </Text>
    </>
  );
}

const useStyles = themed(({ colors }) => ({
  dot: { borderRadius: 6, height: 11, marginRight: -4, width: 11 },
  unread: { backgroundColor: colors.orange },
  texts: { flex: 1, gap: 2 },
  pale: { opacity: 0.5 },
}));
