import { DrawerActions, useNavigation } from '@react-navigation/native';

import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { IconButton } from '@/shared/ui/IconButton';

/** Opens the menu. `isPill`: in the organisation's colour, growing out of the screen's edge. */
export function HeaderLeftMenu({ isPill = false }) {
  const navigation = useNavigation();
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <IconButton
      color={isPill ? colors.onPrimary : colors.text}
      glyph="chart-horizontal"
      label="Open menu"
      onPress={() => navigation.dispatch(DrawerActions.openDrawer())}
      style={[styles.button, isPill && styles.pill]}
      testID="headerMenu"
    />
  );
}

const useStyles = themed(({ colors }) => ({
  button: { width: 56 },
  pill: { backgroundColor: colors.primary, borderBottomRightRadius: radius.round, borderTopRightRadius: radius.round },
}));
