import { useNavigation } from '@react-navigation/native';

import { CommentEditor } from '@/shared/comments/CommentEditor';
import { useAttachments } from '@/shared/media/useAttachments';
import { useCross } from '@/shared/navigation/useCross';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { useWritten } from '@/shared/written/useWritten';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { MentionList } from '../components/MentionList';
import { entryRequest, entryThing, heldEntry, valuesOf } from '../entryForm';
import { editFeedEntry } from '../entryOperations';
import { typeText } from '../mentions';
import type { Address, FeedEntry } from '../types';

/** Changes a comment, or a reply to one. */
export function EditFeedComment(address: Address) {
  const entry = useAppSelector((state) => heldEntry(state, address));
  return entry ? <Editor address={address} entry={entry} /> : <NotLoaded isGone />;
}

function Editor({ address, entry }: { address: Address; entry: FeedEntry }) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const { values, write, send, discard } = useWritten(entryThing(address), valuesOf(entry), { isChange: true });
  const attachments = useAttachments(values.media, write, { isSingle: true });
  useCross(discard);
  return (
    <CommentEditor
      attachments={attachments}
      onChangeText={(text) => write((before) => typeText(before, text))}
      onSave={(arriving) => {
        const request = (entered: Partial<typeof values>) =>
          dispatch(editFeedEntry(address, (held) => entryRequest({ ...valuesOf(held), ...entered }, held)));
        void send({ arriving, request });
        navigation.goBack();
      }}
      text={values.text}
    >
      <MentionList onMention={write} written={values} />
    </CommentEditor>
  );
}
