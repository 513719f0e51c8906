import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';

import { encode } from '@/platform/http';
import { openSsoBrowser } from '@/platform/ssoBrowser';
import { takeLaunchLink } from '@/shared/navigation/launchLink';
import { linkToken } from '@/shared/navigation/linkPath';
import { themed } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { openedSignOn } from '../actions';
import { client } from '../client';
import { useLogin } from '../useLogin';

/** Sign-in through the provider of the user's organisation. */
export function SingleSignOn({ getAddress }: { getAddress: () => string }) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { handleSubmitLoginSSO, isSSOLoginLoading } = useLogin();
  const { loginName, redirectUrl = '' } = useAppSelector((state) => state.auth.ui.ssoData);
  const [isBrowserOpen, setBrowserOpen] = useState(false);

  const enter = (address: string | null | undefined) => {
    const token = address && linkToken(address, 'ssoLogin');
    if (token) void handleSubmitLoginSSO(encode({ ...client, grant_type: 'sso_token', token }));
  };
  const signOn = async () => {
    setBrowserOpen(true);
    dispatch(openedSignOn({ email: getAddress() }));
    const address = await openSsoBrowser(redirectUrl);
    setBrowserOpen(false);
    enter(address);
  };
  // When memory runs short, Android ends the app behind the browser. The way back starts it again, with this sheet
  // open.
  const takeUp = useEffectEvent(async () =>
    enter(await takeLaunchLink((link) => Boolean(linkToken(link, 'ssoLogin')))),
  );
  useEffect(() => void takeUp(), []);

  return (
    <>
      <Button
        isLoading={isBrowserOpen || isSSOLoginLoading}
        label={`Sign in with ${loginName || 'Single Sign On'}`}
        onPress={signOn}
      />
      <View style={styles.divider}>
        <View style={styles.line} />
        <Text fontWeight="bold">OR</Text>
        <View style={styles.line} />
      </View>
    </>
  );
}

const useStyles = themed(({ colors }) => ({
  divider: { alignItems: 'center', flexDirection: 'row', gap: 12 },
  line: { backgroundColor: colors.border, flex: 1, height: 1 },
}));
