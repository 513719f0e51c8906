import { View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { Picture } from '@/shared/ui/Picture';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { resetEasyJoinData, restartEasyJoinRegistration, setAccountConfirmed } from '../actions';
import { SheetForm } from './SheetForm';

/** Asks whether this is the right organisation for a Dora-Vida code. */
export function ConfirmAccount() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { accountName, accountLogoUrl, accountPrimaryColor, description } = useAppSelector(
    (state) => state.auth.data.easyJoinData,
  );
  const tryAnother = () => {
    dispatch(resetEasyJoinData());
    dispatch(restartEasyJoinRegistration());
  };
  return (
    <SheetForm>
      <View style={[styles.badge, { backgroundColor: accountPrimaryColor }]}>
        {accountLogoUrl ? <Picture contentFit="contain" source={accountLogoUrl} style={styles.logo} /> : null}
      </View>
      <Fact label="Account Name" text={accountName} />
      <Fact label="Description" text={description} />
      <Button label="Confirm Account" onPress={() => dispatch(setAccountConfirmed())} />
      <Button label="Try a Different Code" look="plain" onPress={tryAnother} />
    </SheetForm>
  );
}

function Fact({ label, text }: { label: string; text?: string }) {
  const styles = useStyles();
  return (
    <View>
      <Text size="small" style={styles.label}>
        {label}
      </Text>
      <Text size="title" fontWeight="700" textAlign="center">
        {text}
      </Text>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  badge: {
    alignItems: 'center',
    alignSelf: 'center',
    borderRadius: radius.round,
    height: 100,
    justifyContent: 'center',
    overflow: 'hidden',
    width: 100,
  },
  logo: { height: 80, width: 80 },
  label: { color: colors.quiet, textAlign: 'center' },
}));
