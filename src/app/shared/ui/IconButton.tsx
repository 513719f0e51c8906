import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { GlyphIcon, type GlyphName } from './GlyphIcon';
import { Pressable } from './Pressable';

type Props = {
  glyph: GlyphName;
  /** What a press does, for screen readers. */
  label: string;
  onPress: () => void;
  size?: number;
  /** The theme's text colour by default. */
  color?: string;
  /** Rotation in degrees. */
  turnedBy?: number;
  isDisabled?: boolean;
  /** Takes no presses meanwhile. */
  isBusy?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** A glyph that can be pressed. */
export const IconButton = ({ glyph, label, size = 24, color, turnedBy, style, ...button }: Props) => (
  <Pressable {...button} aria-label={label} style={[styles.button, style]}>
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
});
