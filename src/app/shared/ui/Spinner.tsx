import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';

import { useTheme } from '@/shared/theme/Theme';
import { useIsLate } from '@/shared/useIsLate';

import { BLINK } from './Shimmer';

type Props = Pick<ActivityIndicatorProps, 'color' | 'size' | 'style'>;

/** Stands in for what is being loaded. What comes quickly shows none. */
export function Spinner({ color, size = 'large', style }: Props) {
  const { colors } = useTheme();
  const isLate = useIsLate(BLINK);
  return (
    <ActivityIndicator
      // Phones ignore its `aria-label`.
      accessibilityLabel="Loading"
      color={color ?? colors.text}
      size={size}
      style={[style, !isLate && { opacity: 0 }]}
    />
  );
}
