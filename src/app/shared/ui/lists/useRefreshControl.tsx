import { RefreshControl } from 'react-native';

import { useTheme } from '@/shared/theme/Theme';

import { useRefresh } from './useRefresh';

/**
 * The phones' own pull to refresh. Offline it does nothing, but stays: React Native draws a page that gains or loses it
 * anew, from its top.
 */
export function useRefreshControl(onRefresh: (() => Promise<unknown>) | undefined) {
  const { colors } = useTheme();
  const { isRefreshing, refresh } = useRefresh(onRefresh);
  return (
    onRefresh && (
      <RefreshControl
        colors={[colors.text]}
        enabled={refresh !== undefined}
        onRefresh={refresh}
        progressBackgroundColor={colors.card}
        refreshing={isRefreshing}
        // iPhones ignore `enabled`.
        tintColor={refresh ? colors.text : 'transparent'}
      />
    )
  );
}
