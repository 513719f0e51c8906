import { View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon, type GlyphName } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';

/** Stands in a list that has no rows. */
export function Nothing({ glyph, text }: { glyph: GlyphName; text: string }) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.page}>
      <View style={styles.circle}>
        <GlyphIcon color={colors.quiet} name={glyph} size={40} />
      </View>
      <Text color={colors.quiet} size="large" textAlign="center">
        {text}
      </Text>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { alignItems: 'center', gap: 20, paddingHorizontal: 32, paddingTop: '35%' },
  circle: {
    alignItems: 'center',
    borderColor: colors.border,
    borderRadius: radius.round,
    borderWidth: 3,
    height: 90,
    justifyContent: 'center',
    width: 90,
  },
}));
