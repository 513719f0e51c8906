import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { CommentEditor } from '@/shared/comments/CommentEditor';
import { sendWritten } from '@/shared/comments/sendWritten';
import type { Comment } from '@/shared/comments/useCommentDraft';
import { useAttachments } from '@/shared/media/useAttachments';
import type { PageParams } from '@/shared/navigation/pages';
import { readMentions } from '@/shared/text/readMentions';
import { useUnsent } from '@/shared/useUnsent';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { editJournalEntryComment } from '../commentOperations';
import type { JournalComment, JournalEntryRecord } from '../types';

/** Changes a comment of the entry that shows below. */
export function EditCommentScreen({ entryId, commentId }: PageParams['EditJournalEntryCommentScreen']) {
  const entry = useAppSelector(({ journal }) => journal.data.singleScreenJournalEntry.data);
  const comment = entry?.comments.find(({ id }) => id === commentId);
  const [first] = useState(comment);
  return entry?.id === entryId && first ? <Editor comment={first} entry={entry} /> : null;
}

function Editor({ entry, comment }: { entry: JournalEntryRecord; comment: JournalComment }) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const [start] = useState(() => readMentions(comment.commentText));
  const [text, setText] = useState(start);
  const attachments = useAttachments(comment.media ? [comment.media] : [], { isSingle: true });
  const key = `journal comment ${comment.id}`;
  useUnsent<Comment>(key, text === start, (unsent) => {
    setText(unsent.text);
    attachments.clear();
    if (unsent.medium) attachments.add(unsent.medium);
  });

  const send = (changed: Comment) => dispatch(editJournalEntryComment(entry, comment, changed));
  return (
    <CommentEditor
      attachments={attachments}
      onChangeText={setText}
      onSave={(arriving) => {
        navigation.goBack();
        void dispatch(sendWritten({ key, written: { text }, arriving, send }));
      }}
      text={text}
    />
  );
}
