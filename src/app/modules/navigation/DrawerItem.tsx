import { useFrameSize } from '@/platform/frame';
import type { TextSize } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon, type GlyphName } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';

type Props = {
  label: string;
  icon: GlyphName;
  onPress: () => void;
  size?: TextSize;
  iconSize?: number;
  testID?: string;
};

export function DrawerItem({ label, icon, onPress, size = 'title', iconSize = 24, testID }: Props) {
  const styles = useStyles();
  const isLow = useFrameSize().height < 700;
  return (
    <Pressable aria-label={label} isRow onPress={onPress} style={[styles.item, isLow && styles.low]} testID={testID}>
      <GlyphIcon name={icon} size={iconSize} style={styles.icon} />
      <Text size={size} fontWeight="700" numberOfLines={1} style={styles.label}>
        {label}
      </Text>
    </Pressable>
  );
}

const useStyles = themed(() => ({
  item: { height: 50, paddingHorizontal: 20 },
  low: { height: 44 },
  icon: { width: 28 },
  label: { flexShrink: 1 },
}));
