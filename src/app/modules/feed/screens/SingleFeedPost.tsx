import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { type TextInput, View } from 'react-native';

import { CommentBar } from '@/shared/comments/CommentBar';
import { CommentList } from '@/shared/comments/CommentList';
import { type Comment, type CommentValues, useCommentDraft } from '@/shared/comments/useCommentDraft';
import { useLoaded } from '@/shared/loading/useLoaded';
import type { PageParams } from '@/shared/navigation/pages';
import { useOnLeave } from '@/shared/navigation/useOnLeave';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { NotLoadedYet } from '@/shared/ui/NotLoadedYet';
import { PLKeyboardAvoidingView } from '@/shared/ui/PLKeyboardAvoidingView';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useOnChange } from '@/shared/useOnChange';
import { useAppSelector } from '@/store/hooks';

import { MentionList } from '../components/MentionList';
import { PostComment } from '../components/PostComment';
import { PostContent } from '../components/PostContent';
import { PostFistBump } from '../components/PostFistBump';
import { countComments } from '../countComments';
import { type Answer, type AnswerTarget, answersKey } from '../entryForm';
import { createFeedComment } from '../entryOperations';
import { nothingWritten, storedText, typeText } from '../mentions';
import { fetchFeedPost, postPath } from '../operations';
import type { FeedPost, FeedPostComment } from '../types';

/** One post with its comments. */
export function SingleFeedPost({ postId }: PageParams['SingleFeedPostScreen']) {
  const styles = useStyles();
  const navigation = useNavigation();
  const path = useAppSelector((state) => postPath(postId, state));
  const loaded = useLoaded(({ feed }) => feed.data.singleScreenFeedPost, path, fetchFeedPost);
  const { data, reload } = loaded;
  useOnChange(data, (now) => {
    // The post has been deleted.
    if (now === null && navigation.isFocused()) navigation.goBack();
  });
  if (data) return <Post key={data.id} onRefresh={reload} post={data} />;
  return (
    <View style={styles.page}>
      <NotLoadedYet loaded={loaded} text="This post could not be loaded." />
    </View>
  );
}

const noAnswer: Answer = { ...nothingWritten, target: undefined };

/** Whether the box holds only what "Reply" has put there. */
const isNameOnly = ({ target, text, media }: Answer & CommentValues) =>
  target !== undefined && !media.length && [`@${target.userName}`, ''].includes(text.trim());

function Post({ post, onRefresh }: { post: FeedPost; onRefresh: () => Promise<unknown> }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const box = useRef<TextInput>(null);
  const draftKey = answersKey(post.id);
  const isLocked = !post.replyAllowed;
  /** The comment that is answered. If it has been deleted, the answer goes to the post. */
  const commentOf = ({ target }: Partial<Answer>) => post.replies.find(({ id }) => id === target?.commentId)?.id;
  const draft = useCommentDraft<Answer>({
    draftKey,
    empty: noAnswer,
    type: (before, text) => ({ ...before, ...typeText(before, text) }),
    create: ({ medium, ...answer }: Answer & Comment) =>
      createFeedComment({ postId: post.id, commentId: commentOf(answer) }, { text: storedText(answer), medium }),
    isInVain: (answer) => isLocked || isNameOnly(answer),
  });
  const { write } = draft;
  const written = isLocked && !isNameOnly(draft.values) ? noAnswer : draft.values;
  const reply = (target: AnswerTarget) => {
    write({ ...nothingWritten, text: `@${target.userName} `, target });
    box.current?.focus();
  };
  // A name alone is dropped: the next answer may be for somebody else.
  useOnLeave(() => {
    if (isNameOnly(draft.values)) write(noAnswer);
  });
  const count = countComments(post);

  return (
    <PLKeyboardAvoidingView style={styles.page}>
      <CommentList<FeedPostComment, Answer>
        comments={post.replies}
        draftKey={draftKey}
        head={
          <View style={styles.post}>
            <PostContent editor="EditPostScreen" post={post} />
            <View style={styles.counts}>
              <PostFistBump post={post} />
              <View style={styles.comments}>
                <GlyphIcon name="comment" size={18} />
                <Text fontWeight="600" size="small">
                  {count ? `${count} Comment${count === 1 ? '' : 's'}` : '0 comments'}
                </Text>
              </View>
            </View>
          </View>
        }
        isHere={(answer) => !commentOf(answer)}
        onRefresh={onRefresh}
        renderComment={(comment) => (
          <PostComment
            address={{ postId: post.id, commentId: comment.id }}
            entry={comment}
            key={comment.id}
            onReply={reply}
          />
        )}
      />
      <CommentBar
        autoFocus
        draft={{ ...draft, text: written.text }}
        isReadOnly={isLocked}
        placeholder={isLocked ? 'Replies are disabled for this post' : 'Reply to post'}
        ref={box}
      >
        {written.target ? (
          <View style={styles.banner}>
            <Text color={colors.quiet} numberOfLines={1} size="small" style={styles.target}>
              {commentOf(written)
                ? `Replying to ${written.target.userName} -`
                : 'Comment deleted. This goes to the post -'}
            </Text>
            <Pressable onPress={() => write(noAnswer)}>
              <Text fontWeight="700" size="small">
                Cancel
              </Text>
            </Pressable>
          </View>
        ) : null}
        <MentionList onMention={write} written={written} />
      </CommentBar>
    </PLKeyboardAvoidingView>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  post: { borderBottomWidth: 1, borderColor: colors.border, marginBottom: 8 },
  counts: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 16, paddingVertical: 4 },
  comments: { alignItems: 'center', flexDirection: 'row', gap: 8 },
  banner: { alignItems: 'center', flexDirection: 'row', gap: 4, justifyContent: 'center', paddingHorizontal: 16 },
  target: { flexShrink: 1 },
}));
