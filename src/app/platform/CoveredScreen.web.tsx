import { Screen as StackScreen } from '@react-navigation/elements';
import { type ComponentProps, createContext } from 'react';
import { Animated, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';

// In browsers the stacks use these (see metro.config.js). The libraries' own screens take a covered page out of the
// layout, so that its lists lose their place.

const hidden = { contentVisibility: 'hidden' } as ViewStyle;

const Screen = Animated.createAnimatedComponent(
  ({ activityState, style, ...view }: ViewProps & { activityState?: number }) => (
    <View {...view} style={[style, activityState === 0 && hidden]} />
  ),
);
export default Screen;
export const InnerScreen = View;
export const ScreenContext = createContext(Screen);

export * from '@react-navigation/elements';

function CoveredScreen({ style, ...screen }: ComponentProps<typeof StackScreen>) {
  const { display, ...shown } = StyleSheet.flatten(style) as ViewStyle;
  // A list that changes under `content-visibility` can keep Chromium from ever showing the page again.
  return <StackScreen {...screen} style={[shown, display === 'none' && ({ visibility: 'hidden' } as ViewStyle)]} />;
}

export const ResourceSavingView = ({ visible, style, ...view }: ViewProps & { visible: boolean }) => (
  <View {...view} style={[style, !visible && hidden]} />
);

export { CoveredScreen as Screen };
