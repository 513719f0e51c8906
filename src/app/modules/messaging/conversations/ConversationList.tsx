import { View } from 'react-native';
import { shallowEqual } from 'react-redux';

import { useListTime } from '@/modules/messaging/components/useListTime';
import { deleting, useProgress } from '@/shared/drafts/deleting';
import { confirm } from '@/shared/feedback/alerts';
import { telling } from '@/shared/feedback/telling';
import { useLoadedPages } from '@/shared/loading/useLoadedPages';
import { openPage } from '@/shared/navigation/openPage';
import { readMentions } from '@/shared/text/readMentions';
import { themed, useTheme } from '@/shared/theme/Theme';
import { readGmt } from '@/shared/time/dates';
import type { FlatUser } from '@/shared/types';
import { FlatUserAvatar } from '@/shared/ui/FlatUserAvatar';
import { FloatingButton } from '@/shared/ui/FloatingButton';
import { ListEnd } from '@/shared/ui/lists/ListEnd';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { Text } from '@/shared/ui/Text';
import { useOnChange } from '@/shared/useOnChange';
import { useWriter } from '@/shared/useWriter';
import { newestSent, writersKey } from '@/store/drafts';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { ComingRows } from '../components/ComingRows';
import { MarkableList } from '../components/MarkableList';
import { Nothing } from '../components/Nothing';
import { readAloud } from '../components/readAloud';
import { useLiveLink } from '../live/useLiveLink';
import type { Conversation, ConversationMessage } from '../types';
import { setActiveConversationsModal, setCheckedItems, setRecipientType } from './conversationsActions';
import {
  deleteConversations,
  fetchConversations,
  markCheckedAsRead,
  muteNotifications,
} from './conversationsOperations';
import { conversationsOf } from './conversationsReducer';
import { draftKeyOf, nothingWritten } from './draft';

/** The user's conversations, the one with the newest message first. */
export function ConversationList({ reRender }: { reRender?: string }) {
  const dispatch = useAppDispatch();
  const { colors } = useTheme();
  const { accountCode, admin } = useCurrentUser();
  const marked = useAppSelector(({ conversations }) => conversations.data.checkedItems);
  const newestIn = useNewest();
  const { data, hasFailed, reload, ...pages } = useLoadedPages(
    ({ conversations }) => conversations.data.conversations,
    conversationsOf(accountCode),
    fetchConversations,
  );
  useLiveLink('messaging');
  useOnChange(reRender, reload);

  const askAndRemove = async (rows: Conversation[]) => {
    const isOne = rows.length === 1;
    const message = `Are you sure you want to delete ${isOne ? 'this conversation?' : 'these conversations?'}`;
    const title = marked ? 'Delete Conversations' : 'Delete Conversation';
    if (!rows.length || !(await confirm({ title, message, isDestructive: true }))) return;
    const ids = rows.map(({ id }) => id);
    void dispatch(deleting(ids.map(draftKeyOf), deleteConversations(ids)));
  };
  const start = () => {
    if (!admin) {
      // He can only write to users.
      openPage('SelectUsersScreen');
      dispatch(setRecipientType('Users'));
    }
    dispatch(setActiveConversationsModal(true));
  };

  return (
    <>
      {marked ? null : <FloatingButton glyph="plus" label="New conversation" onPress={start} />}
      <MarkableList
        actions={(row) => [
          { colour: colors.red, glyph: 'trashcan', label: 'Delete', onPress: () => void askAndRemove([row]) },
          {
            colour: colors.orange,
            glyph: row.muted ? 'alert-off' : 'alert-on',
            label: row.muted ? 'Unmute' : 'Mute',
            onPress: () => void dispatch(telling(muteNotifications(row, !row.muted))),
          },
        ]}
        label={(row) => {
          const { text, state } = newestIn(row);
          return readAloud(row.unreadMessages && 'Unread', row.title, text, state);
        }}
        ListEmptyComponent={
          hasFailed ? (
            <NotLoaded onRetry={reload} text="Your conversations could not be loaded." />
          ) : data ? (
            <Nothing glyph="comment" text="You have no conversations. Press the plus to start one." />
          ) : (
            <ComingRows count={10} />
          )
        }
        ListFooterComponent={data?.length ? <ListEnd list={pages} text="End of Conversations" /> : null}
        marked={marked}
        onDelete={(rows) => void askAndRemove(rows)}
        onMark={(ids) => dispatch(setCheckedItems(ids))}
        onOpen={({ id }) => openPage('ConversationScreen', { conversationId: id })}
        onRead={(rows) => dispatch(markCheckedAsRead(rows.map(({ id }) => id)))}
        onRefresh={reload}
        pages={pages}
        renderRow={(row) => <ConversationRow conversation={row} newest={newestIn(row)} />}
        rows={data ?? []}
      />
    </>
  );
}

function summary({ messageBody, media }: Pick<ConversationMessage, 'messageBody' | 'media'>) {
  if (messageBody) return readMentions(messageBody);
  if (!media) return 'New message';
  return `New ${media.type === 'EXTERNAL_URL' ? 'gif' : media.type.toLowerCase()} attached`;
}

/** Tells of a conversation's newest message. That may be the user's own, which is on its way or was not sent. */
function useNewest() {
  const listTime = useListTime();
  const user = useCurrentUser();
  const self = useWriter();
  const sent = useAppSelector(({ drafts }) => newestSent(drafts), shallowEqual);
  return ({ id, latestMessage, unreadMessages }: Conversation): Newest => {
    const own = sent[writersKey(user, draftKeyOf(id))];
    const at = readGmt(latestMessage?.sentAt ?? '');
    const state = own ? (own.sending ? 'Sending…' : 'Not sent') : at && listTime(at);
    if (!own || unreadMessages) {
      return { writer: latestMessage ?? undefined, text: latestMessage ? summary(latestMessage) : undefined, state };
    }
    const { text, media } = { ...nothingWritten, ...own.values };
    return { writer: self, text: summary({ messageBody: text, media: media[0] ?? null }), state };
  };
}
type Newest = { writer?: FlatUser; text?: string; state?: string };

function ConversationRow({ conversation, newest }: { conversation: Conversation; newest: Newest }) {
  const { id, title, unreadMessages } = conversation;
  const { writer, text } = newest;
  const styles = useStyles();
  const { colors } = useTheme();
  const { isLeaving, underWay } = useProgress(draftKeyOf(id));
  const state = underWay ?? newest.state;
  return (
    <>
      <View style={[styles.dot, Boolean(unreadMessages) && styles.unread]} />
      {writer ? <FlatUserAvatar size={40} user={writer} /> : <View style={styles.blank} />}
      <View style={[styles.texts, isLeaving && styles.pale]}>
        <Text fontWeight="700" numberOfLines={1}>
          {title}
        </Text>
        {text ? (
          <Text color={colors.quiet} numberOfLines={1} size="caption">
            {text}
          </Text>
        ) : null}
      </View>
      {state ? (
        <Text color={state === 'Not sent' ? colors.red : colors.quiet} size="caption">
          {state}
        </Text>
      ) : null}
    </>
  );
}

const useStyles = themed(() => ({
  dot: { borderRadius: 6, height: 11, marginRight: -4, width: 11 },
  unread: { backgroundColor: '#58caed' },
  // As wide as a picture, so that the titles are aligned.
  blank: { width: 46 },
  texts: { flex: 1, gap: 2 },
  pale: { opacity: 0.5 },
}));
