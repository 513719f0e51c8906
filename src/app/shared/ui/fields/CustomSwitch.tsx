import { Platform, Switch, type SwitchProps } from 'react-native';

import { lightColors } from '@/shared/theme/colors';

const isBrowser = Platform.OS === 'web';
const thumb = '#FAFAFA';
const look = Platform.select<SwitchProps & { activeThumbColor?: string }>({
  // Otherwise it stands at the top of its row.
  ios: { style: { alignSelf: 'center' } },
  // Otherwise the thumb is teal while the switch is on.
  android: { thumbColor: thumb },
  // The same, and the switch is small.
  web: { activeThumbColor: thumb, style: { height: 28 } },
});

/** Makes the row around a switch its label, so that a press on the words also turns it in a browser. */
export const switchRow = isBrowser ? ({ role: 'label' } as object) : {};

type Props = SwitchProps & { 'aria-label': string; customColor?: string };

export function CustomSwitch({ 'aria-label': label, customColor, ...props }: Props) {
  return (
    <Switch
      // Phones ignore a switch's `aria-label`.
      accessibilityLabel={label}
      {...look}
      {...props}
      trackColor={{ false: lightColors.hint, true: customColor ?? 'blue' }}
    />
  );
}
