import { useNavigation } from '@react-navigation/native';
import { useEffect, useLayoutEffect } from 'react';
import { View } from 'react-native';

import { deleting } from '@/shared/drafts/deleting';
import { useSavedSwitch } from '@/shared/drafts/useSavedSwitch';
import { confirm } from '@/shared/feedback/alerts';
import { telling } from '@/shared/feedback/telling';
import { useLoaded } from '@/shared/loading/useLoaded';
import { useLoadedPages } from '@/shared/loading/useLoadedPages';
import { openPage } from '@/shared/navigation/openPage';
import type { PageParams } from '@/shared/navigation/pages';
import { useIsInFront } from '@/shared/navigation/useIsInFront';
import { useOnLeave } from '@/shared/navigation/useOnLeave';
import { themed } from '@/shared/theme/Theme';
import { CustomTitle } from '@/shared/ui/CustomTitle';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { IconButton } from '@/shared/ui/IconButton';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { PLKeyboardAvoidingView } from '@/shared/ui/PLKeyboardAvoidingView';
import { PopupMenu } from '@/shared/ui/PopupMenu';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { useLiveLink } from '../live/useLiveLink';
import type { Conversation } from '../types';
import { ComingMessages } from './ComingMessages';
import { Composer } from './Composer';
import { setActiveConversation } from './conversationsActions';
import {
  deleteConversations,
  fetchConversationById,
  fetchPlainConversationMessages,
  leaveConversation,
  markAsRead,
  muteNotifications,
} from './conversationsOperations';
import { conversationPath, heldConversation, messagesOf } from './conversationsReducer';
import { draftKeyOf } from './draft';
import { Messages } from './Messages';
import { TypingDots } from './TypingDots';

/** One conversation, or the one that is being created. */
export function ConversationScreen({ conversationId }: PageParams['ConversationScreen']) {
  const styles = useStyles();
  useLiveLink('messaging');
  return (
    <PLKeyboardAvoidingView style={styles.page}>
      {conversationId ? <OpenConversation id={conversationId} key={conversationId} /> : <ComingMessages />}
    </PLKeyboardAvoidingView>
  );
}

function OpenConversation({ id }: { id: number }) {
  const { accountCode = 0 } = useCurrentUser();
  const key = { accountCode, id };
  const conversation = useAppSelector(({ conversations }) => heldConversation(conversations.data, id));
  const single = useLoaded(
    ({ conversations }) => conversations.data.activeConversation,
    conversation ? undefined : conversationPath(key),
    () => fetchConversationById(key),
  );
  const { data, hasFailed, isGone, reload, ...pages } = useLoadedPages(
    ({ conversations }) => conversations.data.plainConversationMessages,
    messagesOf(key),
    fetchPlainConversationMessages,
  );
  useAttention(id, conversation);
  useHeader(conversation);

  if (conversation && data) {
    return (
      <>
        <Messages conversationId={id} messages={data} {...pages} />
        <TypingDots conversationId={conversation.id} />
        <Composer conversation={conversation} />
      </>
    );
  }
  const retry = () => {
    if (!data) void reload();
    if (!conversation) void single.reload();
  };
  if (hasFailed || (!conversation && single.hasFailed)) {
    return <NotLoaded isGone={isGone || single.isGone} onRetry={retry} text="This conversation could not be loaded." />;
  }
  return <ComingMessages />;
}

/** Marks what the user sees as read: what is there, and what comes. */
function useAttention(id: number, conversation: Conversation | undefined) {
  const dispatch = useAppDispatch();
  const isInFront = useIsInFront();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  useEffect(() => {
    if (!isInFront) return;
    dispatch(setActiveConversation(id));
    return () => void dispatch(setActiveConversation(null));
  }, [dispatch, id, isInFront]);

  const { unreadMessages, latestMessage } = conversation ?? {};
  const isUnread = Boolean(unreadMessages) && isInFront && !offlineOrOfflineModeOn;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each message makes it unread again
  useEffect(() => {
    if (isUnread) void dispatch(markAsRead([id]));
  }, [dispatch, id, isUnread, latestMessage?.id]);

  useOnLeave(() => dispatch(leaveConversation(id)));
}

/** Sets the header, which new messages don't draw again. */
function useHeader({ accountCode = 0, id, muted = false, title }: Partial<Conversation> = {}) {
  const navigation = useNavigation();
  useLayoutEffect(() => {
    navigation.setOptions({
      headerTitle: () => <CustomTitle title={title} />,
      headerRight: () => (id ? <HeaderMenu accountCode={accountCode} id={id} muted={muted} /> : null),
    });
  }, [navigation, accountCode, id, muted, title]);
}

function HeaderMenu({ muted, ...conversation }: Pick<Conversation, 'accountCode' | 'id' | 'muted'>) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { value: isMuted, onValueChange: mute } = useSavedSwitch(`conversation ${conversation.id}`, muted, (isOn) =>
    dispatch(telling(muteNotifications(conversation, isOn))),
  );
  const askAndRemove = async () => {
    const message = 'Are you sure you want to delete this conversation?';
    if (!(await confirm({ title: 'Delete Conversations', message, isDestructive: true }))) return;
    void dispatch(deleting(draftKeyOf(conversation.id), deleteConversations([conversation.id])));
    openPage('Messaging');
  };
  return (
    <View style={styles.header}>
      <IconButton
        glyph={isMuted ? 'alert-off' : 'alert-on'}
        label={isMuted ? 'Unmute' : 'Mute'}
        onPress={() => mute(!isMuted)}
        size={22}
      />
      <PopupMenu
        items={[
          {
            glyph: 'group',
            label: 'Show Participants',
            onPress: () => openPage('ShowParticipantsScreen2', { conversationId: conversation.id }),
          },
          { glyph: 'trashcan', isDestructive: true, label: 'Delete Conversation', onPress: () => void askAndRemove() },
        ]}
        label="Options for this conversation"
      >
        <GlyphIcon name="dots" size={22} style={styles.dots} />
      </PopupMenu>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  header: { flexDirection: 'row' },
  dots: { alignSelf: 'center' },
}));
