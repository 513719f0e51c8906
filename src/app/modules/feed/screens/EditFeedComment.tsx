import { useNavigation } from '@react-navigation/native';

import { CommentEditor } from '@/shared/comments/CommentEditor';
import { useChange } from '@/shared/drafts/useDraft';
import { useLoaded } from '@/shared/loading/useLoaded';
import { useAttachments } from '@/shared/media/useAttachments';
import { useCross } from '@/shared/navigation/useCross';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { useAppSelector } from '@/store/hooks';

import { MentionList } from '../components/MentionList';
import { entryAt, entryKey, entryRequest, valuesOf } from '../entryForm';
import { editFeedEntry } from '../entryOperations';
import { typeText } from '../mentions';
import { fetchFeedPost, postPath } from '../operations';
import type { Address, FeedEntry } from '../types';

/** Changes a comment, or a reply to one. */
export function EditFeedComment(address: Address) {
  const path = useAppSelector((state) => postPath(address.postId, state));
  const { data } = useLoaded(({ feed }) => feed.data.singleScreenFeedPost, path, fetchFeedPost);
  const entry = entryAt(data ?? undefined, address);
  return entry ? <Editor address={address} entry={entry} /> : <NotLoaded isGone />;
}

function Editor({ address, entry }: { address: Address; entry: FeedEntry }) {
  const navigation = useNavigation();
  const { values, write, send, discard } = useChange(entryKey(address), valuesOf(entry), {
    name: 'Your change of the comment',
    change: (_, layOver) =>
      editFeedEntry(address, async (held) => {
        const changes = await layOver(valuesOf(held));
        return changes && entryRequest({ ...valuesOf(held), ...changes }, held);
      }),
  });
  const attachments = useAttachments(values.media, write, { isSingle: true });
  useCross(discard);
  return (
    <CommentEditor
      attachments={attachments}
      onChangeText={(text) => write((before) => typeText(before, text))}
      onSave={(uploads) => {
        void send({ uploads });
        navigation.goBack();
      }}
      text={values.text}
    >
      <MentionList onMention={write} written={values} />
    </CommentEditor>
  );
}
