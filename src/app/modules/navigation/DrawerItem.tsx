import { Pressable } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon, type GlyphName } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';

type Props = {
  label: string;
  icon: GlyphName;
  onPress: () => void;
  fontSize?: number;
  iconSize?: number;
  testID?: string;
};

export function DrawerItem({ label, icon, onPress, fontSize = 20, iconSize = 24, testID }: Props) {
  const styles = useStyles();
  const isLow = useFrameSize().height < 700;
  return (
    <Pressable
      aria-label={label}
      onPress={onPress}
      role="button"
      style={({ pressed }) => [styles.item, isLow && styles.low, pressed && styles.pressed]}
      testID={testID}
    >
      <GlyphIcon name={icon} size={iconSize} style={styles.icon} />
      <Text fontSize={fontSize} fontWeight="700" numberOfLines={1} style={styles.label}>
        {label}
      </Text>
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  item: { alignItems: 'center', flexDirection: 'row', gap: 16, height: 50, paddingHorizontal: 20 },
  low: { height: 44 },
  pressed: { backgroundColor: colors.background[5] },
  icon: { width: 28 },
  label: { flexShrink: 1 },
}));
