import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { useEffect, useRef } from 'react';

import { formatTime, readGmt } from '@/shared/dates';
import { themed } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { Text } from '@/shared/ui/Text';
import { useUserZone } from '@/shared/useUserZone';
import { useAppSelector, useCurrentUser } from '@/store/hooks';

import type { Conversation, ConversationMessage } from '../types';
import { Bubble, type ShownMessage } from './Bubble';
import type { OutgoingMessage } from './conversationsActions';
import { TypingDots } from './TypingDots';

type Props = {
  conversation: Conversation;
  /** Newest first. */
  messages: readonly ConversationMessage[];
  hasMore: boolean;
  isLoadingMore: boolean | undefined;
  loadMore: () => void;
};

const minuteOf = ({ sentAt }: ShownMessage) => sentAt?.replace(/:\d+( [AP]M)$/, '$1');

type Row = { message: ShownMessage; opensGroup: boolean; day: string | undefined };

/** The oldest first, each with the day that it begins, and whether it opens a group: another person, or minute. */
function inGroups(
  messages: readonly ConversationMessage[],
  outgoing: readonly OutgoingMessage[],
  zone: string | undefined,
): Row[] {
  let lastDay: string | undefined;
  const sending = outgoing.map(
    ({ key, userId, text, media = null }): ShownMessage => ({ key, userId, messageBody: text, media, sentAt: null }),
  );
  const rows: ShownMessage[] = [...[...messages].reverse(), ...sending];
  return rows.map((message, index) => {
    const before = rows[index - 1];
    const isSame = before?.userId === message.userId && minuteOf(before) === minuteOf(message);
    const at = readGmt(message.sentAt ?? '');
    const day = at && formatTime(at, 'dddd, MMMM D', zone);
    const opensDay = day !== undefined && day !== lastDay;
    if (opensDay) lastDay = day;
    return { message, opensGroup: opensDay || !isSame, day: opensDay ? day : undefined };
  });
}

/** The messages of a conversation, the newest at the foot. */
export function Messages({ conversation, messages, hasMore, isLoadingMore, loadMore }: Props) {
  const styles = useStyles();
  const { id: userId } = useCurrentUser();
  const outgoing = useAppSelector(({ conversations }) => conversations.data.outgoing);
  const sending = outgoing.filter(({ conversationId }) => conversationId === conversation.id);
  const zone = useUserZone();
  const list = useRef<FlashListRef<Row>>(null);
  const lastSent = sending.at(-1)?.key;
  useEffect(() => {
    // What the user writes he sees, wherever he was reading.
    if (lastSent) void list.current?.scrollToEnd({ animated: true });
  }, [lastSent]);
  return (
    <FlashList
      contentContainerStyle={styles.list}
      data={inGroups(messages, sending, zone)}
      keyboardShouldPersistTaps="handled"
      keyExtractor={({ message }) => String('id' in message ? message.id : message.key)}
      ListFooterComponent={<TypingDots conversationId={conversation.id} />}
      ListHeaderComponent={
        hasMore ? (
          <Button isLoading={isLoadingMore} label="Load earlier messages" look="plain" onPress={loadMore} />
        ) : null
      }
      maintainVisibleContentPosition={{ autoscrollToBottomThreshold: 0.2, startRenderingFromBottom: true }}
      ref={list}
      renderItem={({ item: { message, opensGroup, day } }) => (
        <>
          {day ? (
            <Text fontWeight="700" size="caption" style={styles.day}>
              {day}
            </Text>
          ) : null}
          <Bubble isOwn={message.userId === userId} message={message} opensGroup={opensGroup} />
        </>
      )}
    />
  );
}

const useStyles = themed(({ colors }) => ({
  list: { paddingBottom: 12, paddingHorizontal: 12 },
  day: { color: colors.quiet, marginTop: 28, textAlign: 'center' },
}));
