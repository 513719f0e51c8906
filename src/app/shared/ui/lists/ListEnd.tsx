import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Pages } from '@/shared/loading/useLoadedPages';
import { useTheme } from '@/shared/theme/Theme';

import { NotLoaded } from '../NotLoaded';
import { Spinner } from '../Spinner';
import { Text } from '../Text';

type Props = {
  /** From `useLoadedPages`. */
  list: Omit<Pages, 'onScroll'>;
  text: string;
  /** Below the text. */
  children?: ReactNode;
};

/** Below the last row: whether more is coming, could not come, or that was all. */
export function ListEnd({ list, text, children }: Props) {
  const { colors } = useTheme();
  const { hasMore, hasMoreFailed, isLoadingMore, loadMore } = list;
  if (hasMoreFailed) {
    return <NotLoaded onRetry={() => loadMore(true)} text="More could not be loaded." />;
  }
  return (
    <View style={styles.box}>
      {/* Android would draw every frame for a spinner that turns out of sight. */}
      {isLoadingMore ? <Spinner /> : null}
      {hasMore ? null : (
        <>
          <Text color={colors.quiet} fontWeight="700" size="small">
            {text}
          </Text>
          {children}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ box: { alignItems: 'center', gap: 12, minHeight: 130, paddingTop: 24 } });
