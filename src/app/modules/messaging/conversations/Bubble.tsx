import { setStringAsync } from 'expo-clipboard';
import { View } from 'react-native';

import { openSupportModal } from '@/shared/state/actions';
import { RichText } from '@/shared/text/RichText';
import { themed } from '@/shared/theme/Theme';
import { useTimezoneDate } from '@/shared/time/useTimezoneDate';
import { FlatUserAvatar } from '@/shared/ui/FlatUserAvatar';
import { type MenuItem, PopupMenu } from '@/shared/ui/PopupMenu';
import { namedActions } from '@/shared/ui/reader/namedActions';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';

import { Medium } from '../components/Medium';
import type { ConversationMessage } from '../types';
import { takeBack } from './sendMessage';

/** A message that is being sent: it has a key in place of its id, and no time. */
export type SentMessage = Pick<ConversationMessage, 'conversationId' | 'userId' | 'messageBody' | 'media'> & {
  key: string;
  sentAt: null;
};
export type ShownMessage = ConversationMessage | SentMessage;

type Props = { message: ShownMessage; isOwn: boolean; opensGroup: boolean };

/** A message, its sender and its time. A long press opens its menu, which screen readers find at the time. */
export function Bubble({ message, isOwn, opensGroup }: Props) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { dateCreatorHM } = useTimezoneDate();
  const { messageBody: text, media } = message;
  const sent = 'id' in message ? message : undefined;

  const menu: MenuItem[] = [];
  if (text) menu.push({ glyph: 'clipboard', label: 'Copy Message', onPress: () => void setStringAsync(text) });
  if ('key' in message) {
    const stop = () => dispatch(takeBack(message.conversationId, message.key));
    menu.push({ glyph: 'stop', label: 'Stop Sending', onPress: stop });
  }
  if (sent && !isOwn) {
    const report = () => dispatch(openSupportModal('Conversations', `Report Message ${sent.id}`));
    menu.push({ glyph: 'warning', label: 'Report Message', onPress: report });
  }
  const content = (
    <View style={[styles.content, isOwn && styles.ownContent]}>
      {text ? (
        <View style={[styles.bubble, isOwn && styles.ownBubble]}>
          <RichText color={isOwn ? 'white' : '#444444'} isPlain size="small" text={text} />
        </View>
      ) : null}
      {media ? <Medium medium={media} /> : null}
    </View>
  );
  return (
    <View style={[styles.row, opensGroup && styles.opening, isOwn && styles.ownRow, !sent && styles.pale]}>
      <View style={styles.picture}>{sent && opensGroup ? <FlatUserAvatar size={32} user={sent} /> : null}</View>
      <View style={[styles.column, isOwn && styles.ownContent]}>
        {menu.length ? (
          <PopupMenu isHidden items={menu} label="Options for this message" style={styles.whole}>
            {content}
          </PopupMenu>
        ) : (
          content
        )}
        <View accessible {...namedActions(menu)}>
          <Text size="caption" style={styles.caption}>
            {sent
              ? `${isOwn ? '' : `${sent.userFirstName} ${sent.userLastName} - `}${dateCreatorHM(sent.sentAt ?? '')}`
              : 'Sending'}
          </Text>
        </View>
      </View>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  row: { flexDirection: 'row', gap: 8, marginTop: 6 },
  opening: { marginTop: 20 },
  ownRow: { flexDirection: 'row-reverse' },
  pale: { opacity: 0.5 },
  picture: { width: 38 },
  column: { flexShrink: 1, gap: 4, maxWidth: '76%' },
  // A long web address doesn't wrap, and would be wider than the column.
  whole: { maxWidth: '100%' },
  content: { alignItems: 'flex-start', gap: 5, maxWidth: '100%' },
  ownContent: { alignItems: 'flex-end' },
  bubble: {
    backgroundColor: '#f1f1f1',
    borderRadius: 20,
    justifyContent: 'center',
    maxWidth: '100%',
    minHeight: 40,
    paddingHorizontal: 16,
    paddingVertical: 10,
  },
  ownBubble: { backgroundColor: '#77a7ff' },
  caption: { color: colors.quiet, paddingHorizontal: 4 },
}));
