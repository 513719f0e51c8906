/*
 * Draws a glyph and a text side by side as the heading of a filter.
 */
import { View } from 'react-native';

import { themed } from '@/shared/theme/Theme';

import { GlyphIcon, type GlyphName } from '../GlyphIcon';
import { Text } from '../Text';

/** Above one of the filters of a list. */
export function FilterHeading({ glyph, text }: { glyph: GlyphName; text: string }) {
  const styles = useStyles();
  return (
    <View style={styles.row}>
      <GlyphIcon color={styles.glyph.color} name={glyph} size={30} />
      <Text>{text}</Text>
    </View>
  );
}

/**
 * `glyph` is not used as a style: it only carries the theme's colour to the icon, which takes it
 * as a prop.
 */
const useStyles = themed(({ colors }) => ({
  row: { alignItems: 'center', flexDirection: 'row', gap: 12, marginTop: 12 },
  glyph: { color: colors.hint },
}));
