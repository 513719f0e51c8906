import { DrawerActions, type NavigationAction } from '@react-navigation/native';
import { Pressable, StyleSheet } from 'react-native';

import { useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';

type Props = {
  /** Of the screen whose header holds the button. */
  navigation: { dispatch: (action: NavigationAction) => void };
  /** The header lies on the organisation's primary colour. */
  isInFrontOfPrimaryColor?: boolean;
  /** Draws the button as a pill of the primary colour that grows out of the screen's edge. */
  showPrimaryBackgroundColor?: boolean;
};

/** Opens the drawer. */
export function HeaderLeftMenu({
  navigation,
  isInFrontOfPrimaryColor = false,
  showPrimaryBackgroundColor = false,
}: Props) {
  const { colorPrimary, isDarkMode, isPrimaryDarkTheme } = useTheme();
  const isOnDark = isInFrontOfPrimaryColor ? isPrimaryDarkTheme : isDarkMode;
  return (
    <Pressable
      aria-label="Open menu"
      onPress={() => navigation.dispatch(DrawerActions.openDrawer())}
      role="button"
      style={({ pressed }) => [
        styles.button,
        showPrimaryBackgroundColor && [styles.pill, { backgroundColor: colorPrimary }],
        pressed && styles.pressed,
      ]}
      testID="headerMenu"
    >
      <GlyphIcon name="chart-horizontal" size={24} color={isOnDark ? 'white' : 'black'} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', height: 48, justifyContent: 'center', width: 56 },
  pill: { borderBottomRightRadius: 50, borderTopRightRadius: 50 },
  pressed: { opacity: 0.6 },
});
