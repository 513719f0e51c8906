import { Pressable, type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';

import { useTheme } from '@/shared/theme/Theme';

import codes from './glyphs.generated.json';
import { TouchArea } from './TouchArea';

export type GlyphName = keyof typeof codes;

type Props = {
  /** Names also come with the service's data; one that the font lacks draws a neutral circle. */
  name: GlyphName | (string & {});
  size?: number;
  color?: TextStyle['color'];
  style?: StyleProp<TextStyle>;
  onPress?: () => void;
  /** What a press does, for screen readers. */
  accessibilityLabel?: string;
  testID?: string;
};

const smallestTarget = 44;

export function GlyphIcon({ name, size = 24, color, style, onPress, accessibilityLabel, testID }: Props) {
  const theme = useTheme();
  const { color: styleColor, ...layout } = StyleSheet.flatten(style) ?? {};
  const code = Object.hasOwn(codes, name) ? codes[name as GlyphName] : codes.unknown;
  const glyphStyle = [styles.glyph, { fontSize: size, color: color ?? styleColor ?? theme.colors.text }];

  if (!onPress) {
    return (
      <Text allowFontScaling={false} aria-hidden selectable={false} style={[glyphStyle, layout]} testID={testID}>
        {String.fromCodePoint(code)}
      </Text>
    );
  }
  const slop = Math.max(0, (smallestTarget - size) / 2);
  return (
    <Pressable
      accessibilityLabel={accessibilityLabel}
      hitSlop={slop}
      onPress={onPress}
      role="button"
      style={({ pressed }) => [layout, pressed && styles.pressed]}
      testID={testID}
    >
      <Text allowFontScaling={false} aria-hidden selectable={false} style={glyphStyle}>
        {String.fromCodePoint(code)}
      </Text>
      <TouchArea slop={slop} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  glyph: {
    fontFamily: 'pelidor-icons',
    fontStyle: 'normal',
    fontWeight: 'normal',
    includeFontPadding: false,
    textAlign: 'center',
  },
  pressed: { opacity: 0.5 },
});
