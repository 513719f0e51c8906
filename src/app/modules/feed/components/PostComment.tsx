import { View } from 'react-native';

import { CommentRow } from '@/shared/comments/CommentRow';
import { SentRows } from '@/shared/comments/SentRows';
import { openPage } from '@/shared/navigation/openPage';
import { themed, useTheme } from '@/shared/theme/Theme';
import { useTimezoneDate } from '@/shared/time/useTimezoneDate';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';

import { type Answer, type AnswerTarget, answersKey } from '../entryForm';
import { searchFeed } from '../operations';
import type { FeedPostComment, FeedPostCommentReply } from '../types';
import { useEntry } from '../useEntry';
import { useFistBump } from '../useFistBump';

type Props = {
  address: { postId: number; commentId: number; replyId?: number };
  entry: FeedPostComment | FeedPostCommentReply;
  onReply: (target: AnswerTarget) => void;
};

/** A comment with its replies, or a single reply. */
export function PostComment({ address, entry: held, onReply }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const { dateCreator } = useTimezoneDate();
  const { isOn, count, press } = useFistBump(address, held);
  const { replyId } = address;
  const { entry, underWay, menu } = useEntry(address, held, () =>
    replyId === undefined
      ? openPage('EditFeedPostCommentScreen', address)
      : openPage('EditFeedPostCommentReplyScreen', { ...address, replyId }),
  );
  return (
    <CommentRow
      medium={entry.media}
      menu={menu}
      onHashtag={(tag) => dispatch(searchFeed(tag))}
      style={replyId === undefined ? undefined : styles.reply}
      text={entry.postText}
      time={dateCreator(entry.createdAt)}
      underWay={underWay}
      writer={entry}
    >
      <View style={styles.actions}>
        <Pressable aria-pressed={isOn} onPress={press}>
          <Text color={isOn ? colors.orange : colors.text} fontWeight="600" size="small">
            {`Fist Bumps (${count})`}
          </Text>
        </Pressable>
        <Pressable onPress={() => onReply({ commentId: address.commentId, userName: entry.userName })}>
          <Text fontWeight="600" size="small">
            Reply
          </Text>
        </Pressable>
      </View>
      {replyId === undefined ? (
        <SentRows<Answer>
          isHere={({ target }) => target?.commentId === address.commentId}
          style={styles.coming}
          draftKey={answersKey(address.postId)}
        />
      ) : null}
      {'replies' in entry
        ? entry.replies.map((reply) => (
            <PostComment address={{ ...address, replyId: reply.id }} entry={reply} key={reply.id} onReply={onReply} />
          ))
        : null}
    </CommentRow>
  );
}

const useStyles = themed(() => ({
  reply: { paddingHorizontal: 0 },
  coming: { marginHorizontal: -16 },
  actions: { flexDirection: 'row', gap: 20 },
}));
