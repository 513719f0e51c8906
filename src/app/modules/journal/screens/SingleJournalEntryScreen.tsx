import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';

import { CommentBar } from '@/shared/comments/CommentBar';
import { CommentList } from '@/shared/comments/CommentList';
import { CommentRow } from '@/shared/comments/CommentRow';
import { useCommentDraft } from '@/shared/comments/useCommentDraft';
import { useEntryMenu } from '@/shared/comments/useEntryMenu';
import { useSentChanges } from '@/shared/drafts/useDraft';
import { useLoaded } from '@/shared/loading/useLoaded';
import { openPage } from '@/shared/navigation/openPage';
import type { PageParams } from '@/shared/navigation/pages';
import { themed } from '@/shared/theme/Theme';
import { readGmt } from '@/shared/time/dates';
import { useTimezoneDate } from '@/shared/time/useTimezoneDate';
import { NotLoadedYet } from '@/shared/ui/NotLoadedYet';
import { PLKeyboardAvoidingView } from '@/shared/ui/PLKeyboardAvoidingView';
import { useOnChange } from '@/shared/useOnChange';
import { useAppSelector, useCurrentUser } from '@/store/hooks';

import { commentKey, commentValues, createJournalEntryComment, deleteJournalEntryComment } from '../commentOperations';
import { EntryContent } from '../components/EntryContent';
import { entryPath } from '../journalQuestion';
import { fetchJournalEntry } from '../operations';
import type { JournalComment, JournalEntryRecord } from '../types';

/** One entry with its comments. */
export function SingleJournalEntryScreen({ entryId }: PageParams['SingleJournalEntryScreen']) {
  const styles = useStyles();
  const navigation = useNavigation();
  const path = useAppSelector((state) => entryPath(entryId, state));
  const loaded = useLoaded(({ journal }) => journal.data.singleScreenJournalEntry, path, fetchJournalEntry);
  const { data, reload } = loaded;
  useOnChange(data, (now) => {
    // The entry has been deleted.
    if (now === null && navigation.isFocused()) navigation.goBack();
  });
  if (data) return <Entry entry={data} key={data.id} onRefresh={reload} />;
  return (
    <View style={styles.page}>
      <NotLoadedYet loaded={loaded} text="This entry could not be loaded." />
    </View>
  );
}

function Entry({ entry, onRefresh }: { entry: JournalEntryRecord; onRefresh: () => Promise<unknown> }) {
  const styles = useStyles();
  const draftKey = commentKey(entry.id);
  const draft = useCommentDraft({ draftKey, create: (comment) => createJournalEntryComment(entry, comment) });
  const comments = [...entry.comments].sort((a, b) => writtenAt(b) - writtenAt(a));
  return (
    <PLKeyboardAvoidingView style={styles.page}>
      <CommentList
        comments={comments}
        draftKey={draftKey}
        head={
          <View style={styles.entry}>
            <EntryContent entry={entry} />
          </View>
        }
        onRefresh={onRefresh}
        renderComment={(comment) => <SingleJournalEntryComment comment={comment} entry={entry} key={comment.id} />}
      />
      <CommentBar draft={draft} placeholder="Add a comment" />
    </PLKeyboardAvoidingView>
  );
}

const writtenAt = ({ createdAt }: JournalComment) => readGmt(createdAt)?.getTime() ?? 0;

function SingleJournalEntryComment({ entry, comment }: { entry: JournalEntryRecord; comment: JournalComment }) {
  const { userSettings } = useCurrentUser();
  const { dateCreator } = useTimezoneDate();
  const draftKey = commentKey(entry.id, comment.id);
  const { text = comment.commentText, media } = useSentChanges(draftKey, commentValues(comment));
  const { underWay, menu } = useEntryMenu(draftKey, comment, {
    edit: () => openPage('EditJournalEntryCommentScreen', { entryId: entry.id, commentId: comment.id }),
    remove: () => deleteJournalEntryComment(entry, comment.id),
  });
  return (
    <CommentRow
      medium={media ? media[0] : comment.media}
      menu={menu}
      onHashtag={userSettings?.feed ? () => openPage('Feed') : undefined}
      text={text}
      time={dateCreator(comment.createdAt)}
      underWay={underWay}
      writer={comment}
    />
  );
}

const useStyles = themed(({ colors, isDarkMode }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  entry: {
    backgroundColor: isDarkMode ? '#1b1b1b' : colors.page,
    borderBottomWidth: 1,
    borderColor: colors.border,
    marginBottom: 8,
  },
}));
