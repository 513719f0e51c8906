import { View } from 'react-native';

import { useFlag } from '@/shared/flags/useFlag';
import { raised } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { UserAvatar } from '@/shared/ui/UserAvatar';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch, useCurrentUser } from '@/store/hooks';

import { openJournalEntry } from '../operations';
import type { JournalEntryRecord } from '../types';
import { EntryContent } from './EntryContent';

function commentsText(count: number) {
  if (!count) return 'Add a Comment';
  return `View ${count} Comment${count === 1 ? '' : 's'}`;
}

/** An entry in the list. */
export function JournalEntry({ entry }: { entry: JournalEntryRecord }) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const hasComments = useFlag('journal-comments');
  const user = useCurrentUser();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const open = () => dispatch(openJournalEntry(entry));
  return (
    <View style={styles.card} testID="journalEntry">
      <EntryContent entry={entry} withoutLinks={offlineOrOfflineModeOn}>
        {hasComments ? (
          <Pressable onPress={open} style={styles.comments}>
            <GlyphIcon name="comment" size={18} />
            <Text fontWeight="600">{commentsText(entry.comments.length)}</Text>
          </Pressable>
        ) : null}
      </EntryContent>
      {hasComments ? (
        <Pressable aria-label={`Add a comment to ${entry.title}`} isRow onPress={open} style={styles.prompt}>
          <UserAvatar borderSize={2} size={25} user={user} />
          <Text color={styles.hint.color} size="small">
            add a comment..
          </Text>
        </Pressable>
      ) : null}
    </View>
  );
}

const useStyles = themed(({ colors, isDarkMode }) => ({
  card: {
    backgroundColor: isDarkMode ? colors.card : colors.page,
    marginBottom: 20,
    ...raised,
  },
  comments: { alignItems: 'center', alignSelf: 'flex-start', flexDirection: 'row', gap: 8 },
  prompt: { borderTopColor: colors.border, borderTopWidth: 1, gap: 10, minHeight: 52 },
  hint: { color: colors.quiet },
}));
