import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { CommentEditor } from '@/shared/comments/CommentEditor';
import { sendWritten } from '@/shared/comments/sendWritten';
import { useAttachments } from '@/shared/media/useAttachments';
import type { MediaItem } from '@/shared/types';
import { useUnsent } from '@/shared/useUnsent';
import { useAppDispatch } from '@/store/hooks';

import { MentionList } from '../components/MentionList';
import { editFeedComment } from '../entryOperations';
import { entryAt, useHeldPost } from '../heldPosts';
import { readWritten, storedText, typeText, type Written } from '../mentions';
import type { Address, FeedEntry } from '../types';

/** Changes a comment, or a reply to one. */
export function EditFeedComment(address: Address) {
  const entry = entryAt(useHeldPost(address.postId), address);
  const [first] = useState(entry);
  return first ? <Editor address={address} entry={first} /> : null;
}

function Editor({ address, entry }: { address: Address; entry: FeedEntry }) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const [start] = useState(() => readWritten(entry.postText));
  const [written, write] = useState(start);
  const attachments = useAttachments(entry.media ? [entry.media] : [], { isSingle: true });
  const key = `comment ${entry.id}`;
  useUnsent<Written & { medium?: MediaItem }>(key, written === start, ({ medium, ...unsent }) => {
    write(unsent);
    attachments.clear();
    if (medium) attachments.add(medium);
  });

  const send = ({ medium, ...changed }: Written & { medium?: MediaItem }) => {
    const mediumPart = medium ? { mediaId: medium.id } : entry.media ? { media: null } : {};
    return dispatch(editFeedComment(address, { postText: storedText(changed), ...mediumPart }));
  };
  return (
    <CommentEditor
      attachments={attachments}
      onChangeText={(text) => write((before) => typeText(before, text))}
      onSave={(arriving) => {
        navigation.goBack();
        void dispatch(sendWritten({ key, written, arriving, send }));
      }}
      text={written.text}
    >
      <MentionList onMention={write} written={written} />
    </CommentEditor>
  );
}
