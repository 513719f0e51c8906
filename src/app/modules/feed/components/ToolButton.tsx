import { View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon, type GlyphName } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';

type Props = { glyph: GlyphName; label: string; isOn: boolean; onPress: () => void };

/** A switch at the foot of a form. */
export function ToolButton({ glyph, label, isOn, onPress }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <Pressable aria-label={label} aria-pressed={isOn} onPress={onPress}>
      <View style={[styles.circle, isOn && styles.on]}>
        <GlyphIcon color={isOn ? 'white' : colors.text} name={glyph} size={20} />
      </View>
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  circle: {
    alignItems: 'center',
    backgroundColor: colors.control,
    borderRadius: radius.round,
    height: 45,
    justifyContent: 'center',
    width: 45,
  },
  on: { backgroundColor: colors.green },
}));
