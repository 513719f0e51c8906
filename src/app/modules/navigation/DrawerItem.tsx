import { View } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import type { TextSize } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon, type GlyphName } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';

type Props = {
  label: string;
  /** Text after the label that is never cut. */
  rest?: string;
  icon: GlyphName;
  onPress: () => void;
  size?: TextSize;
  iconSize?: number;
  testID?: string;
};

export function DrawerItem({ label, rest = '', icon, onPress, size = 'title', iconSize = 24, testID }: Props) {
  const styles = useStyles();
  const { height } = useFrameSize();
  const isLow = size !== 'title' || height < 700;
  return (
    <Pressable
      aria-label={label + rest}
      isRow
      onPress={onPress}
      style={[styles.item, isLow && styles.low]}
      testID={testID}
    >
      <GlyphIcon name={icon} size={iconSize} style={styles.icon} />
      <View style={styles.texts}>
        <Text size={size} fontWeight="700" numberOfLines={1} style={styles.label}>
          {label}
        </Text>
        <Text size={size} fontWeight="700" style={styles.rest}>
          {rest}
        </Text>
      </View>
    </Pressable>
  );
}

const useStyles = themed(() => ({
  // "Documents & Links" fits into the menu of the smallest phones, too.
  item: { height: 50, paddingLeft: 20, paddingRight: 8 },
  low: { height: 44 },
  icon: { flexShrink: 0, width: 28 },
  texts: { flexDirection: 'row', flexShrink: 1 },
  label: { flexShrink: 1 },
  rest: { flexShrink: 0 },
}));
