import { useState } from 'react';
import { View } from 'react-native';

import type { UserAccount } from '@/modules/auth';
import { AccountLogo, setActiveBottomSheet, switchAccounts } from '@/modules/auth';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { OfflineDisabled } from '@/shared/ui/OfflineDisabled';
import { Picture } from '@/shared/ui/Picture';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector, useSignedInUser } from '@/store/hooks';

/**
 * The two accounts used last before the current one, which is `used` first. Unused ones follow, Z before A. One that
 * was chosen from the whole list is among them while the app changes to it.
 */
function quickAccounts(accounts: UserAccount[], used: number[], switchingTo: number | null): UserAccount[] {
  const recent = used.slice(1).flatMap((id) => accounts.filter((account) => account.id === id));
  const others = accounts.filter(({ id }) => !used.includes(id)).sort((a, b) => (a.name < b.name ? 1 : -1));
  const quick = [...recent, ...others];
  const chosen = quick.findIndex(({ id }) => id === switchingTo);
  return quick.filter((_, place) => place === chosen || place < (chosen > 1 ? 1 : 2));
}

/** Account codes that were used since the menu was mounted, the current one first. */
function useUsedAccounts(accountCode: number) {
  const [used, setUsed] = useState([accountCode]);
  if (used[0] === accountCode) return used;
  const now = [accountCode, ...used.filter((id) => id !== accountCode)];
  setUsed(now);
  return now;
}

/** The organisation, and shortcuts to the user's others. */
export function HeaderDrawer() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const user = useSignedInUser();
  const accounts = useAppSelector(({ auth }) => auth.data.userAccounts);
  const used = useUsedAccounts(user?.accountCode ?? 0);
  const switchingTo = useAppSelector(({ auth }) => auth.ui.switchingTo);
  if (!user) return null;

  const { logo: source } = user.userSkin;
  const logo = source ? <Picture contentFit="contain" source={source} style={styles.logo} /> : null;
  const name = (
    <Text size="large" fontWeight="600" numberOfLines={2} style={styles.name}>
      {user.organizationName}
    </Text>
  );
  if (accounts.length < 2) {
    return (
      <View style={styles.row}>
        {logo}
        {name}
      </View>
    );
  }

  const switchTo = (id: number) => {
    void dispatch(switchAccounts(id));
    dispatch(setActiveBottomSheet(''));
  };
  return (
    <View style={styles.column}>
      <OfflineDisabled style={styles.accounts}>
        {logo}
        {quickAccounts(accounts, used, switchingTo).map((account) => (
          <Pressable
            key={account.id}
            aria-label={`Switch to ${account.name}`}
            isBusy={account.id === switchingTo}
            onPress={() => switchTo(account.id)}
            style={styles.button}
          >
            <AccountLogo account={account} isBusy={account.id === switchingTo} />
          </Pressable>
        ))}
        <Pressable
          aria-label="All accounts"
          onPress={() => dispatch(setActiveBottomSheet('switchAccount'))}
          style={styles.button}
        >
          <View style={[styles.circle, styles.swap]}>
            <GlyphIcon name="swap" size={18} color={styles.name.color} />
          </View>
        </Pressable>
      </OfflineDisabled>
      {name}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  column: { gap: 12 },
  row: { alignItems: 'center', flexDirection: 'row', gap: 16 },
  accounts: { alignItems: 'center', flexDirection: 'row' },
  logo: { height: 40, width: 40 },
  name: { color: colors.onPrimary, maxWidth: '80%' },
  button: { alignItems: 'center' },
  circle: {
    alignItems: 'center',
    borderRadius: radius.round,
    borderWidth: 1,
    height: 30,
    justifyContent: 'center',
    overflow: 'hidden',
    width: 30,
  },
  swap: { borderColor: colors.onPrimary },
}));
