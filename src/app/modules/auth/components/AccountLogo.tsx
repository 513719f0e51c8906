import { ActivityIndicator, View } from 'react-native';

import { inkOn } from '@/shared/theme/inkOn';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { Picture } from '@/shared/ui/Picture';

import type { UserAccount } from '../types';

type Props = { account: UserAccount; isBusy: boolean };

/** The logo of an organisation to which the user may change, with a spinner while he does. */
export function AccountLogo({ account: { logo, primaryColor }, isBusy }: Props) {
  const styles = useStyles();
  return (
    <View style={[styles.circle, { backgroundColor: primaryColor }]}>
      {isBusy ? <ActivityIndicator color={inkOn(primaryColor)} size="small" /> : null}
      {logo && !isBusy ? <Picture contentFit="contain" source={logo} style={styles.picture} /> : null}
    </View>
  );
}

const useStyles = themed(() => ({
  circle: {
    alignItems: 'center',
    borderRadius: radius.round,
    height: 30,
    justifyContent: 'center',
    overflow: 'hidden',
    width: 30,
  },
  picture: { height: 20, width: 20 },
}));
