import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';

type Props = { children?: ReactNode; style?: StyleProp<ViewStyle> };

export const Sideways = ({ children }: Props) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} style={edges}>
    {children}
  </ScrollView>
);

export const Pinned = ({ children, style }: Props) => <View style={[style, pinned]}>{children}</View>;

// Keeps a focused cell, which browsers scroll into view, clear of the first column.
const edges = { scrollPaddingLeft: 80, scrollPaddingRight: 16 } as ViewStyle;
const pinned = { left: 0, position: 'sticky', zIndex: 1 } as unknown as ViewStyle;
