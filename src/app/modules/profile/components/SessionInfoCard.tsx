import { View } from 'react-native';

import { radius, raised } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import type { Shown } from '@/shared/types';
import { GlyphIcon, type GlyphName } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';

type Props = {
  title: string;
  desc: number | Shown | undefined;
  icon: { name: GlyphName };
  bottom: string;
  backgroundColor?: string;
};

/** One figure of a session. */
export function SessionInfoCard({ title, desc, icon, bottom, backgroundColor }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <View accessible style={[styles.card, backgroundColor ? { backgroundColor } : null]}>
      <View style={styles.top}>
        <Text fontWeight="700" style={styles.title}>
          {title}
        </Text>
        <GlyphIcon color={colors.hint} name={icon.name} size={24} />
      </View>
      <Text adjustsFontSizeToFit size="heading" fontWeight="800" numberOfLines={1}>
        {desc}
      </Text>
      <Text size="caption" style={styles.bottom}>
        {bottom}
      </Text>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  card: {
    ...raised,
    backgroundColor: colors.card,
    borderRadius: radius.card,
    flex: 1,
    paddingHorizontal: 12,
    paddingVertical: 16,
  },
  top: { flexDirection: 'row', justifyContent: 'space-between', minHeight: 44 },
  title: { flex: 1 },
  bottom: { color: colors.quiet, minHeight: 16 },
}));
