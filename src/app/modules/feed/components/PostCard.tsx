import { View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { UserAvatar } from '@/shared/ui/UserAvatar';
import { useAppDispatch, useCurrentUser } from '@/store/hooks';

import { countComments } from '../countComments';
import { openFeedPost } from '../operations';
import type { FeedPost } from '../types';
import { PostContent } from './PostContent';
import { PostFistBump } from './PostFistBump';

/** A post in the list. */
export function PostCard({ post }: { post: FeedPost }) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const user = useCurrentUser();
  const count = countComments(post);
  const open = () => dispatch(openFeedPost(post));
  return (
    <View style={styles.card} testID="feedPost">
      <PostContent editor="MainFeedEditScreen" post={post} />
      <View style={styles.answers}>
        <PostFistBump post={post} />
        {post.replyAllowed ? (
          <Pressable onPress={open}>
            <Text fontWeight="600" size="small">
              {count ? `View ${count} comment${count === 1 ? '' : 's'}` : 'Be the first to comment'}
            </Text>
          </Pressable>
        ) : null}
      </View>
      <Pressable isRow onPress={open} style={styles.prompt}>
        <UserAvatar borderSize={2} size={25} user={user} />
        <Text color={styles.hint.color} size="small" style={styles.words}>
          {post.replyAllowed ? 'add a comment..' : 'replies are disabled for this post'}
        </Text>
        {post.replyAllowed ? <GlyphIcon color="white" name="send" size={14} style={styles.send} /> : null}
      </Pressable>
    </View>
  );
}

const useStyles = themed(({ colors, isDarkMode }) => ({
  card: { backgroundColor: isDarkMode ? colors.card : colors.page, marginBottom: 12 },
  answers: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', paddingHorizontal: 16 },
  prompt: { borderTopColor: colors.border, borderTopWidth: 1, gap: 10, minHeight: 52 },
  hint: { color: colors.quiet },
  words: { flex: 1 },
  send: { backgroundColor: colors.green, borderRadius: radius.round, height: 30, padding: 8, width: 30 },
}));
