import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { GlyphIcon, type GlyphName } from './GlyphIcon';

type Props = {
  glyph: GlyphName;
  /** What a press does, for screen readers. */
  label: string;
  onPress: () => void;
  size?: number;
  /** Without it, the theme's text colour. */
  color?: string;
  /** In degrees. */
  turnedBy?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** A glyph that can be pressed, at either end of a header. */
export const IconButton = ({ glyph, label, onPress, size = 24, color, turnedBy, style, testID }: Props) => (
  <Pressable
    aria-label={label}
    onPress={onPress}
    role="button"
    style={({ pressed }) => [styles.button, style, pressed && styles.pressed]}
    testID={testID}
  >
    <GlyphIcon
      name={glyph}
      size={size}
      color={color}
      style={turnedBy ? { transform: [{ rotate: `${turnedBy}deg` }] } : undefined}
    />
  </Pressable>
);

const styles = StyleSheet.create({
  button: { alignItems: 'center', height: 48, justifyContent: 'center', minWidth: 48 },
  pressed: { opacity: 0.5 },
});
