import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';

import { useTheme } from '@/shared/theme/Theme';

/** In place of what is on its way. */
export function Spinner({ style }: Pick<ActivityIndicatorProps, 'style'>) {
  const { colors } = useTheme();
  // Phones don't know its `aria-label`.
  return <ActivityIndicator accessibilityLabel="Loading" color={colors.text} size="large" style={style} />;
}
