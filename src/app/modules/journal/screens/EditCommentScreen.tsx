import { useNavigation } from '@react-navigation/native';

import { CommentEditor } from '@/shared/comments/CommentEditor';
import type { CommentValues } from '@/shared/comments/useCommentDraft';
import { useAttachments } from '@/shared/media/useAttachments';
import type { PageParams } from '@/shared/navigation/pages';
import { useCross } from '@/shared/navigation/useCross';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { useWritten } from '@/shared/written/useWritten';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { commentThing, commentValues, editJournalEntryComment } from '../commentOperations';
import type { JournalComment, JournalEntryRecord } from '../types';

/** Changes a comment of the entry that shows below. */
export function EditCommentScreen({ entryId, commentId }: PageParams['EditJournalEntryCommentScreen']) {
  const entry = useAppSelector(({ journal }) => journal.data.singleScreenJournalEntry.data);
  const comment = entry?.comments.find(({ id }) => id === commentId);
  return entry?.id === entryId && comment ? <Editor comment={comment} entry={entry} /> : <NotLoaded isGone />;
}

function Editor({ entry, comment }: { entry: JournalEntryRecord; comment: JournalComment }) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const form = useWritten(commentThing(entry.id, comment.id), commentValues(comment), { isChange: true });
  const { values, write, send, discard } = form;
  const attachments = useAttachments(values.media, write, { isSingle: true });
  useCross(discard);

  const request = (entered: Partial<CommentValues>) => dispatch(editJournalEntryComment(entry, comment.id, entered));
  return (
    <CommentEditor
      attachments={attachments}
      onChangeText={(text) => write({ text })}
      onSave={(arriving) => {
        void send({ arriving, request });
        navigation.goBack();
      }}
      text={values.text}
    />
  );
}
