import { View } from 'react-native';

import { RichText } from '@/shared/text/RichText';
import { themed, useTheme } from '@/shared/theme/Theme';
import { useTimezoneDate } from '@/shared/time/useTimezoneDate';
import { FlatUserAvatar } from '@/shared/ui/FlatUserAvatar';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { PopupMenu } from '@/shared/ui/PopupMenu';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';

import { openFeedPost, searchFeed } from '../operations';
import type { FeedPost } from '../types';
import { useEntry } from '../useEntry';
import { PostMedium } from './PostMedium';

type Props = { post: FeedPost; editor: 'MainFeedEditScreen' | 'EditPostScreen' };

/** The content of a post, in the list and on its own page. */
export function PostContent({ post: held, editor }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const { dateCreator } = useTimezoneDate();
  const edit = () => dispatch(openFeedPost(held, editor));
  const { entry: post, underWay, menu } = useEntry({ postId: held.id }, held, edit);
  return (
    <View style={[styles.content, underWay && styles.pale]}>
      <View style={styles.head}>
        <FlatUserAvatar size={40} user={post} />
        <View style={styles.names}>
          <Text fontWeight="700" numberOfLines={1}>
            {post.userName}
          </Text>
          <Text color={colors.quiet} size="caption">
            {underWay ?? dateCreator(post.createdAt)}
          </Text>
        </View>
        {post.pinned ? (
          <GlyphIcon aria-label="Pinned" color={colors.hint} name="pin" size={18} style={styles.pin} />
        ) : null}
        {menu.length ? (
          <PopupMenu items={menu} label={`Options for the post of ${post.userName}`}>
            <GlyphIcon name="dots" size={18} style={styles.dots} />
          </PopupMenu>
        ) : null}
      </View>
      {post.postText ? (
        <RichText onHashtag={(tag) => dispatch(searchFeed(tag))} style={styles.text} text={post.postText} />
      ) : null}
      {post.media ? <PostMedium medium={post.media} /> : null}
    </View>
  );
}

const useStyles = themed(() => ({
  content: { gap: 8 },
  pale: { opacity: 0.5 },
  head: { alignItems: 'center', flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingTop: 12 },
  names: { flex: 1 },
  // The dots stand at the end of their button.
  pin: { marginRight: -12 },
  dots: { alignSelf: 'flex-end' },
  text: { paddingBottom: 4, paddingHorizontal: 16 },
}));
