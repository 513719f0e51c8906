import { ActivityIndicator, View } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { Shimmer, ShimmerBar } from '@/shared/ui/Shimmer';
import { Text } from '@/shared/ui/Text';

/** In place of the posts, when there are none. */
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

type FooterProps = { hasMore: boolean; isLoading: boolean; onRetry: () => void };

/** Below the last post. It is in view only after the next ones have been asked for. */
export function FeedFooter({ hasMore, isLoading, onRetry }: FooterProps) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.footer}>
      {isLoading ? (
        <ActivityIndicator color={colors.text} size="large" />
      ) : hasMore ? (
        <NotLoaded onRetry={onRetry} text="More posts could not be loaded." />
      ) : (
        <>
          <Text color={colors.quiet} fontWeight="700" size="small">
            That's all, folks
          </Text>
          <GlyphIcon color={colors.quiet} name="fist-bump-full-together" size={30} />
        </>
      )}
    </View>
  );
}

export const ComingPosts = () => (
  <Shimmer>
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
  footer: { alignItems: 'center', gap: 12, minHeight: 160, paddingBottom: 100, paddingTop: 20 },
  coming: { backgroundColor: isDarkMode ? colors.card : colors.page, gap: 12, marginBottom: 12, padding: 16 },
  writer: { alignItems: 'center', flexDirection: 'row', gap: 12 },
  names: { flex: 1, gap: 8 },
}));
