import { RefreshControl, ScrollView, type ScrollViewProps } from 'react-native';

import { useTheme } from '@/shared/theme/Theme';

import { useRefresh } from './useRefresh';

export type ScrollPageProps = Omit<ScrollViewProps, 'refreshControl'> & {
  /** What pulling down asks for. The spinner stays until it has ended. Not offered offline. */
  onRefresh?: () => Promise<unknown>;
};

/** A page that scrolls as a whole. For many rows: `List`. */
export function ScrollPage({ onRefresh, ...page }: ScrollPageProps) {
  const { colors } = useTheme();
  const { isRefreshing, refresh } = useRefresh(onRefresh);
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      {...page}
      refreshControl={
        refresh && (
          <RefreshControl
            colors={[colors.text]}
            onRefresh={refresh}
            refreshing={isRefreshing}
            tintColor={colors.text}
          />
        )
      }
    />
  );
}
