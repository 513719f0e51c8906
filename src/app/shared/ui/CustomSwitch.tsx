import { Platform, Switch, type SwitchProps } from 'react-native';

import { lightColors } from '@/shared/theme/colors';

const isBrowser = Platform.OS === 'web';
// react-native-web's own is small, and its thumb teal while the switch is on.
const browserLook = isBrowser && { activeThumbColor: '#FAFAFA', style: { height: 28 } };

/** Makes the row around a switch its label: a browser then lets a press on the words turn it, too. */
export const switchRow = isBrowser ? ({ role: 'label' } as object) : {};

export function CustomSwitch({ customColor, ...props }: SwitchProps & { customColor?: string }) {
  return <Switch {...browserLook} {...props} trackColor={{ false: lightColors.hint, true: customColor ?? 'blue' }} />;
}
