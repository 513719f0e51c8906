import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { Keyboard, type TextInput } from 'react-native';

import { randomId } from '@/platform/randomId';
import { CommentEditor } from '@/shared/comments/CommentEditor';
import { useLoaded } from '@/shared/loading/useLoaded';
import { type Attachments, useAttachments } from '@/shared/media/useAttachments';
import { goBackTo, openPage } from '@/shared/navigation/openPage';
import type { PageParams } from '@/shared/navigation/pages';
import { useCross } from '@/shared/navigation/useCross';
import { NotLoadedYet } from '@/shared/ui/NotLoadedYet';
import { useArrived } from '@/shared/written/useWritten';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';
import type { Earlier } from '@/store/orArrived';

import { setSelectedFeedPostGroups } from '../actions';
import { MentionList } from '../components/MentionList';
import { PinSheet } from '../components/PinSheet';
import { ToolButton } from '../components/ToolButton';
import { type PostValues, postRequest, postValuesOf, usePostForm } from '../entryForm';
import { createFeedPost, editFeedEntry } from '../entryOperations';
import { typeText } from '../mentions';
import { fetchFeedPost, postPath } from '../operations';
import type { FeedPost } from '../types';

/** Writes a post. The groups that may see it stay ticked for the next one. */
export function CreatePost() {
  const dispatch = useAppDispatch();
  const form = usePostForm();
  const request = (entered: Partial<PostValues>, earlier?: Earlier) =>
    dispatch(createFeedPost(postRequest({ ...form.values, ...entered }), earlier));
  useArrived(form, request);
  useCross(() => {
    form.discard();
    dispatch(setSelectedFeedPostGroups(undefined));
  });
  return (
    <PostForm
      form={form}
      onSave={(arriving) => {
        void form.send({ arriving, request });
        dispatch(setSelectedFeedPostGroups(form.values.groupIds));
        // The new post shows there.
        goBackTo('Feed', { reRender: randomId() });
      }}
    />
  );
}

/** Changes a post, from the list or from its own page. */
export function EditPost({ postId }: PageParams['EditPostScreen']) {
  const path = useAppSelector((state) => postPath(postId, state));
  const loaded = useLoaded(({ feed }) => feed.data.singleScreenFeedPost, path, fetchFeedPost);
  const { data } = loaded;
  return data ? <EditForm post={data} /> : <NotLoadedYet loaded={loaded} text="This post could not be loaded." />;
}

function EditForm({ post }: { post: FeedPost }) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const form = usePostForm(post.id);
  useCross(form.discard);
  return (
    <PostForm
      form={form}
      onSave={(arriving) => {
        const request = (entered: Partial<PostValues>) =>
          dispatch(
            editFeedEntry({ postId: post.id }, (held) =>
              postRequest({ ...postValuesOf(held as FeedPost), ...entered }, held),
            ),
          );
        void form.send({ arriving, request });
        navigation.goBack();
      }}
      postId={post.id}
    />
  );
}

type Props = {
  form: ReturnType<typeof usePostForm>;
  postId?: number;
  onSave: (arriving: ReturnType<Attachments['handOver']>) => void;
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
