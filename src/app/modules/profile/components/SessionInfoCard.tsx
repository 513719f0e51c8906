import { View } from 'react-native';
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
    <View style={[styles.card, backgroundColor ? { backgroundColor } : null]}>
      <View style={styles.top}>
        <Text fontWeight="700" style={styles.title}>
          {title}
        </Text>
        <GlyphIcon color={colors.lightText[0]} name={icon.name} size={24} />
      </View>
      <Text adjustsFontSizeToFit fontSize={28} fontWeight="800" numberOfLines={1}>
        {desc}
      </Text>
      <Text fontSize={12} style={styles.bottom}>
        {bottom}
      </Text>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  card: {
    backgroundColor: colors.background[1],
    borderRadius: 16,
    elevation: 2,
    flex: 1,
    padding: 16,
    shadowColor: '#000000',
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.08,
    shadowRadius: 8,
  },
  top: { flexDirection: 'row', justifyContent: 'space-between', minHeight: 44 },
  title: { maxWidth: '70%' },
  bottom: { color: colors.lightText[1], minHeight: 16 },
}));
