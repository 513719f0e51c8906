import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { Keyboard, type TextInput } from 'react-native';

import { randomId } from '@/platform/randomId';
import { CommentEditor } from '@/shared/comments/CommentEditor';
import type { DraftForm } from '@/shared/drafts/useDraft';
import { useLoaded } from '@/shared/loading/useLoaded';
import { type Attachments, useAttachments } from '@/shared/media/useAttachments';
import { goBackTo, openPage } from '@/shared/navigation/openPage';
import type { PageParams } from '@/shared/navigation/pages';
import { useCross } from '@/shared/navigation/useCross';
import { NotLoadedYet } from '@/shared/ui/NotLoadedYet';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { setSelectedFeedPostGroups } from '../actions';
import { MentionList } from '../components/MentionList';
import { PinSheet } from '../components/PinSheet';
import { ToolButton } from '../components/ToolButton';
import type { PostValues } from '../entryForm';
import { typeText } from '../mentions';
import { fetchFeedPost, postPath } from '../operations';
import type { FeedPost } from '../types';
import { useChangedPost, useNewPost } from '../usePostDraft';

/** The form for a new post. Its groups stay ticked for the next one. */
export function CreatePost() {
  const dispatch = useAppDispatch();
  const form = useNewPost();
  useCross(() => {
    form.discard();
    dispatch(setSelectedFeedPostGroups([]));
  });
  return (
    <PostForm
      form={form}
      onSave={(uploads) => {
        void form.send({ uploads });
        dispatch(setSelectedFeedPostGroups(form.values.groupIds));
        // Opens the top of the feed, where the new post shows.
        goBackTo('Feed', { reRender: randomId() });
      }}
    />
  );
}

/** The form to change a post, opened from the list or from its own page. */
export function EditPost({ postId }: PageParams['EditPostScreen']) {
  const path = useAppSelector((state) => postPath(postId, state));
  const loaded = useLoaded(({ feed }) => feed.data.singleScreenFeedPost, path, fetchFeedPost);
  const { data } = loaded;
  return data ? <EditForm post={data} /> : <NotLoadedYet loaded={loaded} text="This post could not be loaded." />;
}

function EditForm({ post }: { post: FeedPost }) {
  const navigation = useNavigation();
  const form = useChangedPost(post);
  useCross(form.discard);
  return (
    <PostForm
      form={form}
      onSave={(uploads) => {
        void form.send({ uploads });
        navigation.goBack();
      }}
      postId={post.id}
    />
  );
}

type Props = {
  form: DraftForm<PostValues>;
  postId?: number;
  onSave: (uploads: ReturnType<Attachments['handOver']>) => void;
};

function PostForm({ form: { values, write }, postId, onSave }: Props) {
  const isCoach = useCurrentUser().admin === 1;
  const box = useRef<TextInput>(null);
  const attachments = useAttachments(values.media, write, { isSingle: true });
  const [isPinSheetOpen, setPinSheetOpen] = useState(false);
  const { pinUntil, disableReplies } = values;

  const openGroups = () => {
    Keyboard.dismiss();
    if (postId === undefined) openPage('SelectGroupsModal');
    else openPage('SelectEditGroupsModal', { postId });
  };
  const pressPin = () => {
    if (pinUntil) return write({ pinUntil: null });
    Keyboard.dismiss();
    setPinSheetOpen(true);
  };
  return (
    <CommentEditor
      attachments={attachments}
      firstTools={
        <ToolButton glyph="group" isOn={values.groupIds.length > 0} label="Choose groups" onPress={openGroups} />
      }
      onChangeText={(text) => write((before) => typeText(before, text))}
      onSave={onSave}
      placeholder={postId === undefined ? 'Type your post here.' : undefined}
      ref={box}
      text={values.text}
      tools={
        isCoach ? (
          <>
            <ToolButton
              glyph="comment-disabled"
              isOn={disableReplies}
              label="Disable replies"
              onPress={() => write({ disableReplies: !disableReplies })}
            />
            <ToolButton glyph="pin" isOn={Boolean(pinUntil)} label="Pin" onPress={pressPin} />
            <PinSheet
              isOpen={isPinSheetOpen}
              onChoose={(until) => {
                write({ pinUntil: until });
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
      whenEmpty={
        postId === undefined ? ['Woah there, buddy', 'You have to write something or upload media to post'] : undefined
      }
    >
      <MentionList onMention={write} written={values} />
    </CommentEditor>
  );
}
