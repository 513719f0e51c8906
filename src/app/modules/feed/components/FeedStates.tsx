import { View } from 'react-native';

import type { Pages } from '@/shared/loading/useLoadedPages';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { ListEnd } from '@/shared/ui/lists/ListEnd';
import { Shimmer, ShimmerBar } from '@/shared/ui/Shimmer';
import { Text } from '@/shared/ui/Text';

/** Stands in for the posts when there are none. */
export function NoPosts({ text }: { text: string }) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.nothing}>
      <GlyphIcon color={colors.quiet} name="feed" size={65} />
      <Text color={colors.quiet} size="large">
        {text}
      </Text>
    </View>
  );
}

/** Below the last post. */
export const FeedFooter = ({ list }: { list: Pages }) => {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.footer}>
      <ListEnd list={list} text="That's all, folks">
        <GlyphIcon color={colors.quiet} name="fist-bump-full-together" size={30} />
      </ListEnd>
    </View>
  );
};

export const ComingPosts = () => (
  <Shimmer isPage>
    {[1, 2, 3, 4].map((key) => (
      <ComingPost key={key} />
    ))}
  </Shimmer>
);

function ComingPost() {
  const styles = useStyles();
  return (
    <View style={styles.coming}>
      <View style={styles.writer}>
        <ShimmerBar height={46} width={46} />
        <View style={styles.names}>
          <ShimmerBar height={14} width="45%" />
          <ShimmerBar height={10} width="60%" />
        </View>
      </View>
      <ShimmerBar height={14} width="95%" />
      <ShimmerBar height={14} width="70%" />
      <ShimmerBar height={20} width={110} />
      <View style={styles.writer}>
        <ShimmerBar height={28} width={28} />
        <ShimmerBar height={12} width="40%" />
      </View>
    </View>
  );
}

const useStyles = themed(({ colors, isDarkMode }) => ({
  nothing: { alignItems: 'center', gap: 16, paddingTop: '35%' },
  footer: { paddingBottom: 70 },
  coming: { backgroundColor: isDarkMode ? colors.card : colors.page, gap: 12, marginBottom: 12, padding: 16 },
  writer: { alignItems: 'center', flexDirection: 'row', gap: 12 },
  names: { flex: 1, gap: 8 },
}));
