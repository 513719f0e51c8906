import type { StyleProp, ViewStyle } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';

import { GlyphIcon } from '../GlyphIcon';
import { Pressable } from '../Pressable';
import { Text } from '../Text';
import { fieldLook } from './fieldLook';

type Props = {
  chosen: string | undefined;
  placeholder: string | undefined;
  onPress: () => void;
  /** For screen readers, where the text alone does not say enough. */
  label?: string;
  isOpen?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Shows what is chosen, and opens the choice. */
export function PickerField({ chosen, placeholder, onPress, label, isOpen, style }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <Pressable aria-expanded={isOpen} aria-label={label} onPress={onPress} style={[styles.box, style]}>
      <Text color={chosen ? colors.text : colors.hint} size="large" numberOfLines={1} style={styles.text}>
        {chosen ?? placeholder}
      </Text>
      <GlyphIcon color={colors.hint} name="down-arrow" size={14} />
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  box: {
    ...fieldLook(colors),
    alignItems: 'center',
    flexDirection: 'row',
    gap: 8,
    paddingHorizontal: 15,
  },
  text: { flex: 1 },
}));
