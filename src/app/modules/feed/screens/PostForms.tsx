import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Keyboard, type TextInput } from 'react-native';

import { randomId } from '@/platform/randomId';
import { CommentEditor } from '@/shared/comments/CommentEditor';
import { sendWritten } from '@/shared/comments/sendWritten';
import { useAttachments } from '@/shared/media/useAttachments';
import { goBackTo, openPage } from '@/shared/navigation/openPage';
import type { PageParams } from '@/shared/navigation/pages';
import type { MediaItem, Unix } from '@/shared/types';
import { useUnsent } from '@/shared/useUnsent';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';
import type { Outcome } from '@/store/serverOperation';

import { setSelectedEditPostGroups, setSelectedFeedPostGroups } from '../actions';
import { MentionList } from '../components/MentionList';
import { PinSheet } from '../components/PinSheet';
import { ToolButton } from '../components/ToolButton';
import { createFeedPost, editFeedPost } from '../entryOperations';
import { useHeldPost } from '../heldPosts';
import { readWritten, storedText, typeText, type Written } from '../mentions';
import type { FeedPost, FeedPostRequest } from '../types';

/** What stands in the form, beside the medium. */
type Values = Written & { pinUntil: Unix | null; disableReplies: boolean; groupIds: number[] | undefined };

const requestOf = ({ pinUntil, disableReplies, groupIds, ...written }: Values): FeedPostRequest => ({
  postText: storedText(written),
  ...(pinUntil && { pinUntil }),
  ...(disableReplies && { disableReplies }),
  ...(groupIds && { groupIds }),
});

/** Writes a post. The groups that may see it stay ticked for the next one. */
export function CreatePost() {
  const dispatch = useAppDispatch();
  const isSent = useRef(false);
  useEffect(
    () => () => {
      if (!isSent.current) dispatch(setSelectedFeedPostGroups(undefined));
    },
    [dispatch],
  );
  return (
    <PostForm
      onClose={() => {
        isSent.current = true;
        // Where it will show.
        goBackTo('Feed', { reRender: randomId() });
      }}
      send={({ medium, ...values }) =>
        dispatch(createFeedPost({ ...requestOf(values), ...(medium && { mediaId: medium.id }) }))
      }
      unsentKey="new post"
    />
  );
}

/** Changes a post, from the list or from its own page. */
export function EditPost({ postId }: PageParams['EditPostScreen']) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const held = useHeldPost(postId);
  const [post] = useState(held);
  if (!post) return null;
  return (
    <PostForm
      onClose={navigation.goBack}
      post={post}
      send={({ medium, ...values }) => {
        const mediumPart = medium ? { mediaId: medium.id } : post.media ? { media: null } : {};
        return dispatch(editFeedPost(postId, { ...requestOf(values), ...mediumPart }));
      }}
      unsentKey={`post ${postId}`}
    />
  );
}

type Props = {
  post?: FeedPost;
  send: (values: Values & { medium?: MediaItem }) => Promise<Outcome<unknown>>;
  onClose: () => void;
  unsentKey: string;
};

function PostForm({ post, send, onClose, unsentKey }: Props) {
  const dispatch = useAppDispatch();
  const isCoach = useCurrentUser().admin === 1;
  const box = useRef<TextInput>(null);
  const [start] = useState(() => readWritten(post?.postText));
  const [written, write] = useState(start);
  const attachments = useAttachments(post?.media ? [post.media] : [], { isSingle: true });
  const [pinUntil, setPinUntil] = useState(post?.pinnedUntil ?? null);
  const [disableReplies, setDisableReplies] = useState(post ? !post.replyAllowed : false);
  const [isPinSheetOpen, setPinSheetOpen] = useState(false);
  const groupIds = useAppSelector(({ feed }) =>
    post ? feed.data.selectedEditPostGroups : feed.data.selectedFeedPostGroups,
  );
  const setGroupIds = post ? setSelectedEditPostGroups : setSelectedFeedPostGroups;

  const isUntouched = written === start && (post !== undefined || !attachments.media.length);
  useUnsent<Values & { medium?: MediaItem }>(unsentKey, isUntouched, ({ medium, ...unsent }) => {
    write({ text: unsent.text, mentions: unsent.mentions, caret: 0 });
    setPinUntil(unsent.pinUntil);
    setDisableReplies(unsent.disableReplies);
    dispatch(setGroupIds(unsent.groupIds));
    attachments.clear();
    if (medium) attachments.add(medium);
  });

  const save = (arriving: ReturnType<typeof attachments.settled>) => {
    const values: Values = { ...written, pinUntil, disableReplies, groupIds };
    onClose();
    void dispatch(sendWritten({ key: unsentKey, written: values, arriving, send }));
  };
  const openGroups = () => {
    Keyboard.dismiss();
    openPage(post ? 'SelectEditGroupsModal' : 'SelectGroupsModal');
  };
  const pressPin = () => {
    if (pinUntil) return setPinUntil(null);
    Keyboard.dismiss();
    setPinSheetOpen(true);
  };
  return (
    <CommentEditor
      attachments={attachments}
      firstTools={
        <ToolButton glyph="group" isOn={Boolean(groupIds?.length)} label="Choose groups" onPress={openGroups} />
      }
      onChangeText={(text) => write((before) => typeText(before, text))}
      onSave={save}
      placeholder={post ? undefined : 'Type your post here.'}
      ref={box}
      text={written.text}
      tools={
        isCoach ? (
          <>
            <ToolButton
              glyph="comment-disabled"
              isOn={disableReplies}
              label="Disable replies"
              onPress={() => setDisableReplies(!disableReplies)}
            />
            <ToolButton glyph="pin" isOn={Boolean(pinUntil)} label="Pin" onPress={pressPin} />
            <PinSheet
              isOpen={isPinSheetOpen}
              onChoose={(until) => {
                setPinUntil(until);
                setPinSheetOpen(false);
              }}
              onClose={() => {
                setPinSheetOpen(false);
                box.current?.focus();
              }}
            />
          </>
        ) : null
      }
      whenEmpty={post ? undefined : ['Woah there, buddy', 'You have to write something or upload media to post']}
    >
      <MentionList onMention={write} written={written} />
    </CommentEditor>
  );
}
