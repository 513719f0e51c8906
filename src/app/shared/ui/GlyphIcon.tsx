import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';

import { useTheme } from '@/shared/theme/Theme';

import codes from './glyphs.generated.json';

export type GlyphName = keyof typeof codes;

type Props = {
  /** Names also come with the service's data. Unknown ones draw a neutral circle. */
  name: GlyphName | (string & {});
  size?: number;
  color?: TextStyle['color'];
  style?: StyleProp<TextStyle>;
  testID?: string;
};

/** An icon. Silent for screen readers: what stands around it has a name. */
export function GlyphIcon({ name, size = 24, color, style, testID }: Props) {
  const { colors } = useTheme();
  const code = Object.hasOwn(codes, name) ? codes[name as GlyphName] : codes.unknown;
  return (
    <Text
      allowFontScaling={false}
      aria-hidden
      selectable={false}
      style={[styles.glyph, { color: colors.text, fontSize: size }, style, color ? { color } : null]}
      testID={testID}
    >
      {String.fromCodePoint(code)}
    </Text>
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
});
