import { DrawerActions, type NavigationAction } from '@react-navigation/native';

import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { IconButton } from '@/shared/ui/IconButton';

type Props = {
  /** Of the screen whose header holds the button. */
  navigation: { dispatch: (action: NavigationAction) => void };
  /** As a pill of the organisation's colour that grows out of the screen's edge. */
  isPill?: boolean;
};

/** Opens the drawer. */
export function HeaderLeftMenu({ navigation, isPill = false }: Props) {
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
