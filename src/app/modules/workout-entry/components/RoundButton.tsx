import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import type { GlyphName } from '@/shared/ui/GlyphIcon';
import { IconButton } from '@/shared/ui/IconButton';

type Props = { glyph: GlyphName; label: string; onPress: () => void };

/** A button below a timer. */
export const RoundButton = (button: Props) => <IconButton {...button} size={30} style={useStyles().button} />;

const useStyles = themed(({ colors }) => ({
  button: {
    backgroundColor: colors.control,
    borderRadius: radius.round,
    height: 72,
    width: 72,
  },
}));
