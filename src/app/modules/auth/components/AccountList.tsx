import { ScrollView, View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { setActiveBottomSheet } from '../actions';
import { switchAccounts } from '../switchAccounts';
import type { UserAccount } from '../types';
import { AccountLogo } from './AccountLogo';

export function AccountList() {
  const styles = useStyles();
  const accounts = useAppSelector((state) => state.auth.data.userAccounts);
  return (
    <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.list}>
      <Text size="large" fontWeight="bold" role="heading" style={styles.title}>
        Switch Account
      </Text>
      {accounts.map((account) => (
        <Account account={account} key={account.id} />
      ))}
    </ScrollView>
  );
}

function Account({ account }: { account: UserAccount }) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { id, name } = account;
  const isBusy = useAppSelector(({ auth }) => auth.ui.switchingTo === id);
  const isCurrent = useCurrentUser().organizationName === name;
  const choose = () => {
    dispatch(switchAccounts(id));
    dispatch(setActiveBottomSheet(''));
  };
  return (
    <>
      <Pressable aria-label={name} aria-pressed={isCurrent} isBusy={isBusy} isRow onPress={choose} style={styles.row}>
        <AccountLogo account={account} isBusy={isBusy} />
        <Text numberOfLines={2} style={styles.name}>
          {name}
        </Text>
        {isCurrent ? (
          <View style={styles.marker}>
            <GlyphIcon color="white" name="checkmark" size={12} />
          </View>
        ) : null}
      </Pressable>
      <View style={styles.line} />
    </>
  );
}

const useStyles = themed(({ colors }) => ({
  list: { paddingBottom: 16 },
  title: { paddingBottom: 16, textAlign: 'center' },
  row: { minHeight: 56, paddingHorizontal: 24, paddingVertical: 8 },
  name: { flex: 1 },
  marker: {
    alignItems: 'center',
    backgroundColor: colors.chosen,
    borderRadius: radius.round,
    height: 20,
    justifyContent: 'center',
    width: 20,
  },
  line: { alignSelf: 'center', backgroundColor: colors.border, height: 1, width: '82%' },
}));
