import { Platform, Switch, type SwitchProps } from 'react-native';

import { lightColors } from '@/shared/theme/colors';

// react-native-web's own thumb is teal while the switch is on.
const browserLook = Platform.OS === 'web' && { activeThumbColor: '#FAFAFA' };

export function CustomSwitch({ customColor, ...props }: SwitchProps & { customColor?: string }) {
  return <Switch {...browserLook} {...props} trackColor={{ false: lightColors.hint, true: customColor ?? 'blue' }} />;
}
