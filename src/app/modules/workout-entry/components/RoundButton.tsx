import { themed } from '@/shared/theme/Theme';
import type { GlyphName } from '@/shared/ui/GlyphIcon';
import { IconButton } from '@/shared/ui/IconButton';

type Props = { glyph: GlyphName; label: string; onPress: () => void };

/** Under a timer. */
export const RoundButton = (button: Props) => <IconButton {...button} size={30} style={useStyles().button} />;

const useStyles = themed(({ colors, isDarkMode }) => ({
  button: {
    backgroundColor: isDarkMode ? colors.background[6] : colors.border,
    borderRadius: 36,
    height: 72,
    outlineColor: colors.focus[0],
    width: 72,
  },
}));
