import { Platform, Switch, type SwitchProps } from 'react-native';

import { themeConstants } from '@/shared/theme/themeConstants';

const { blue, noBorderColor } = themeConstants.colors;

// react-native-web's own thumb is teal while the switch is on.
const browserLook = Platform.OS === 'web' && { activeThumbColor: '#FAFAFA' };

export function CustomSwitch({ customColor, ...props }: SwitchProps & { customColor?: string }) {
  return <Switch {...browserLook} {...props} trackColor={{ false: noBorderColor, true: customColor ?? blue }} />;
}
