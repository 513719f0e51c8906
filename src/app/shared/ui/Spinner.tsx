import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';

import { useTheme } from '@/shared/theme/Theme';
import { useIsLate } from '@/shared/useIsLate';

import { BLINK } from './Shimmer';

type Props = Pick<ActivityIndicatorProps, 'color' | 'size' | 'style'>;

/** In place of what is on its way. What comes within a blink shows none. */
export function Spinner({ color, size = 'large', style }: Props) {
  const { colors } = useTheme();
  const isLate = useIsLate(BLINK);
  return (
    <ActivityIndicator
      // Phones don't know its `aria-label`.
      accessibilityLabel="Loading"
      color={color ?? colors.text}
      size={size}
      style={[style, !isLate && { opacity: 0 }]}
    />
  );
}
