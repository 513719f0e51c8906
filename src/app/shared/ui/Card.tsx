import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';

type Props = { style?: StyleProp<ViewStyle>; children?: ReactNode };

/** A raised panel. `style` places it and its content, but doesn't change its look. */
export function Card({ style, children }: Props) {
  const styles = useStyles();
  return <View style={[style, styles.card]}>{children}</View>;
}

const useStyles = themed(({ colors, isDarkMode }) => ({
  card: {
    backgroundColor: colors.card,
    borderRadius: radius.card,
    boxShadow: isDarkMode
      ? '1px 24px 32px rgba(0, 0, 0, 0.2)'
      : // The first one draws the upper edge on a page as white as the card.
        '0 0 6px rgba(0, 0, 0, 0.06), 1px 24px 32px rgba(184, 184, 184, 0.2)',
  },
}));
