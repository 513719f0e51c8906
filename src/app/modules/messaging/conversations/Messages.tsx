import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { useEffect, useEffectEvent, useRef } from 'react';

import { useSent } from '@/shared/drafts/useDraft';
import type { Pages } from '@/shared/loading/useLoadedPages';
import { themed } from '@/shared/theme/Theme';
import { formatTime, readGmt } from '@/shared/time/dates';
import { useUserZone } from '@/shared/time/useUserZone';
import { ListCell } from '@/shared/ui/lists/ListCell';
import { MoreButton } from '@/shared/ui/lists/MoreButton';
import { Text } from '@/shared/ui/Text';
import { VSpace } from '@/shared/ui/VSpace';
import { useCurrentUser } from '@/store/hooks';

import type { ConversationMessage } from '../types';
import { Bubble, type SentMessage, type ShownMessage } from './Bubble';
import { draftKeyOf, type MessageValues, nothingWritten } from './draft';
import { useFoot } from './useFoot';

type Props = Pages & {
  conversationId: number;
  /** Newest first. */
  messages: readonly ConversationMessage[];
};

type Row = {
  message: ShownMessage;
  /** Whether it has another sender or minute than the one before. */
  opensGroup: boolean;
  /** The day, if this is its first message. */
  day: string | undefined;
  isLast: boolean;
};

const minuteOf = ({ sentAt }: ShownMessage) => sentAt?.replace(/:\d+( [AP]M)$/, '$1');

function dayOf({ sentAt }: ShownMessage, zone: string | undefined) {
  const at = readGmt(sentAt ?? '');
  return at && formatTime(at, 'dddd, MMMM D', zone);
}

type Known = { before: ShownMessage | undefined; zone: string | undefined; row: Row };
const known = new WeakMap<ShownMessage, Known>();

/** Reuses unchanged rows, so that a new message doesn't redraw them. */
function rowOf(shown: ShownMessage[], index: number, zone: string | undefined): Row {
  const message = shown[index] as ShownMessage;
  const before = shown[index - 1];
  const isLast = index === shown.length - 1;
  const last = known.get(message);
  if (last && last.before === before && last.zone === zone && last.row.isLast === isLast) return last.row;
  const day = dayOf(message, zone);
  const opensDay = day !== undefined && day !== (before && dayOf(before, zone));
  const isSame = before?.userId === message.userId && minuteOf(before) === minuteOf(message);
  const row = { message, opensGroup: opensDay || !isSame, day: opensDay ? day : undefined, isLast };
  known.set(message, { before, zone, row });
  return row;
}

/** The user's messages that have not arrived yet. */
function useSending(conversationId: number): SentMessage[] {
  const { id: userId = 0 } = useCurrentUser();
  return useSent<MessageValues>(draftKeyOf(conversationId)).map(({ id, values }) => {
    const { text, media } = { ...nothingWritten, ...values };
    return { key: id, conversationId, userId, messageBody: text, media: media[0] ?? null, sentAt: null };
  });
}

/** The messages of a conversation, the newest at the foot. */
export function Messages({ conversationId, messages, ...pages }: Props) {
  const styles = useStyles();
  const { id: userId } = useCurrentUser();
  const sending = useSending(conversationId);
  const zone = useUserZone();
  const shown: ShownMessage[] = [...[...messages].reverse(), ...sending];
  const list = useRef<FlashListRef<Row>>(null);
  const lastSent = sending.at(-1)?.key;
  const { handlers, setAtFoot } = useFoot(list);
  const showLastSent = useEffectEvent(() => {
    setAtFoot(true);
    void list.current?.scrollToEnd({ animated: true });
  });
  useEffect(() => {
    // Shows the user his new message, wherever he was reading.
    if (lastSent) showLastSent();
  }, [lastSent]);
  const loadEarlier = (isWanted?: boolean) => {
    setAtFoot(false);
    pages.loadMore(isWanted);
  };
  return (
    <FlashList
      {...handlers}
      CellRendererComponent={ListCell}
      contentContainerStyle={styles.list}
      data={shown.map((_, index) => rowOf(shown, index, zone))}
      keyboardShouldPersistTaps="handled"
      keyExtractor={({ message }) => String('id' in message ? message.id : message.key)}
      ListHeaderComponent={
        <MoreButton
          {...pages}
          label="Load earlier messages"
          loadMore={loadEarlier}
          look="plain"
          text="Earlier messages could not be loaded."
        />
      }
      maintainVisibleContentPosition={{ startRenderingFromBottom: true }}
      ref={list}
      renderItem={({ item: { message, opensGroup, day, isLast } }) => (
        <>
          {day ? (
            <Text fontWeight="700" size="caption" style={styles.day}>
              {day}
            </Text>
          ) : null}
          <Bubble isOwn={message.userId === userId} message={message} opensGroup={opensGroup} />
          {/* Not as the list's padding: that would be out of view, and a short conversation begins at the foot without it. */}
          {isLast ? <VSpace h={12} /> : null}
        </>
      )}
    />
  );
}

const useStyles = themed(({ colors }) => ({
  list: { paddingHorizontal: 12 },
  day: { color: colors.quiet, marginTop: 28, textAlign: 'center' },
}));
