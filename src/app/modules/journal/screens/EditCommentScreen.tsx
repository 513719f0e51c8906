import { useNavigation } from '@react-navigation/native';

import { CommentEditor } from '@/shared/comments/CommentEditor';
import { useChange } from '@/shared/drafts/useDraft';
import { useAttachments } from '@/shared/media/useAttachments';
import type { PageParams } from '@/shared/navigation/pages';
import { useCross } from '@/shared/navigation/useCross';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { useAppSelector } from '@/store/hooks';

import { commentKey, commentValues, editJournalEntryComment } from '../commentOperations';
import type { JournalComment, JournalEntryRecord } from '../types';

/** The form to change a comment. */
export function EditCommentScreen({ entryId, commentId }: PageParams['EditJournalEntryCommentScreen']) {
  const entry = useAppSelector(({ journal }) => journal.data.singleScreenJournalEntry.data);
  const comment = entry?.comments.find(({ id }) => id === commentId);
  return entry?.id === entryId && comment ? <Editor comment={comment} entry={entry} /> : <NotLoaded isGone />;
}

function Editor({ entry, comment }: { entry: JournalEntryRecord; comment: JournalComment }) {
  const navigation = useNavigation();
  const { values, write, send, discard } = useChange(commentKey(entry.id, comment.id), commentValues(comment), {
    name: 'Your change of the comment',
    change: (_, layOver) => editJournalEntryComment(entry, comment.id, layOver),
  });
  const attachments = useAttachments(values.media, write, { isSingle: true });
  useCross(discard);

  return (
    <CommentEditor
      attachments={attachments}
      onChangeText={(text) => write({ text })}
      onSave={(uploads) => {
        void send({ uploads });
        navigation.goBack();
      }}
      text={values.text}
    />
  );
}
