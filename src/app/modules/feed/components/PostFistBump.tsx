import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';

import type { FeedPost } from '../types';
import { useFistBump } from '../useFistBump';

export function PostFistBump({ post }: { post: FeedPost }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const { isOn, count, press } = useFistBump({ postId: post.id }, post);
  const color = isOn ? colors.orange : colors.text;
  return (
    <Pressable aria-pressed={isOn} onPress={press} style={styles.button}>
      <GlyphIcon color={color} name={isOn ? 'fist-bump-full-together' : 'fist-bump-full-apart'} size={24} />
      <Text color={color} fontWeight="600" size="small">
        {`${count} Fist Bump${count === 1 ? '' : 's'}`}
      </Text>
    </Pressable>
  );
}

const useStyles = themed(() => ({ button: { alignItems: 'center', flexDirection: 'row', gap: 8 } }));
