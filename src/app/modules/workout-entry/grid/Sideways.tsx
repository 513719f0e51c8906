import { createContext, type ReactNode, use, useState } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';

import { useRestingPlace } from '@/shared/ui/lists/useRestingPlace';

const ScrolledBy = createContext(new Animated.Value(0));

type Props = { children?: ReactNode; style?: StyleProp<ViewStyle> };

/** Lets content that is wider than the screen scroll sideways. */
export function Sideways({ children }: Props) {
  const [x] = useState(() => new Animated.Value(0));
  useRestingPlace(x);
  const [handleScroll] = useState(() =>
    Animated.event([{ nativeEvent: { contentOffset: { x } } }], { useNativeDriver: true }),
  );
  return (
    <ScrolledBy value={x}>
      <Animated.ScrollView
        bounces={false}
        horizontal
        keyboardShouldPersistTaps="handled"
        onScroll={handleScroll}
        overScrollMode="never"
        scrollEventThrottle={1}
        scrollsToTop={false}
        showsHorizontalScrollIndicator={false}
      >
        {children}
      </Animated.ScrollView>
    </ScrolledBy>
  );
}

/** Stays at the left edge of a `Sideways`. */
export function Pinned({ children, style }: Props) {
  const x = use(ScrolledBy);
  return <Animated.View style={[style, { transform: [{ translateX: x }], zIndex: 1 }]}>{children}</Animated.View>;
}
