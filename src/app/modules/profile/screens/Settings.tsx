import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { openWearables } from '@/modules/wearables';
import { settings } from '@/platform/settings';
import { FullScreenModal } from '@/shared/feedback/FullScreenModal';
import { FeatureFlag } from '@/shared/flags/FeatureFlag';
import { openPage } from '@/shared/navigation/openPage';
import type { PageParams } from '@/shared/navigation/pages';
import { useFadingTitle } from '@/shared/navigation/useFadingTitle';
import { openSupportModal, setEmbeddedUrl } from '@/shared/state/actions';
import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { ScrollPage } from '@/shared/ui/lists/ScrollPage';
import { PageHeaderText } from '@/shared/ui/PageHeaderText';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { UserAvatar } from '@/shared/ui/UserAvatar';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch, useCurrentUser } from '@/store/hooks';

import { AccountLinks } from '../settings/AccountLinks';
import { CommunicationSection } from '../settings/CommunicationSection';
import { DarkModeSwitch, IconSettings, OfflineModeSwitch, ScreenOnSwitch } from '../settings/DeviceSwitches';
import { LinkRow } from '../settings/LinkRow';
import { NotificationHub } from '../settings/NotificationHub';
import { Section } from '../settings/Section';
import { SettingLink } from '../settings/SettingCard';
import { useMeShown, useNewestMe } from '../useMe';

export function Settings({ openPushNotificationsOnRender }: PageParams['Settings']) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const { customAppIcon } = useCurrentUser().userSkin ?? {};
  const [isHubOpen, setHubOpen] = useState(false);
  const handleHeaderScroll = useFadingTitle('Settings');
  useNewestMe();
  useEffect(() => {
    if (!openPushNotificationsOnRender) return;
    setHubOpen(true);
    // Only once: the page keeps its parameters.
    navigation.setParams({ openPushNotificationsOnRender: false } as never);
  }, [navigation, openPushNotificationsOnRender]);

  return (
    <View style={styles.page}>
      <ScrollPage contentContainerStyle={styles.content} onScroll={handleHeaderScroll} scrollEventThrottle={16}>
        <PageHeaderText style={styles.title}>Settings</PageHeaderText>
        {offlineOrOfflineModeOn ? null : <AccountRow />}
        <DarkModeSwitch />
        <ScreenOnSwitch />
        <OfflineModeSwitch />
        {offlineOrOfflineModeOn ? null : (
          <>
            <FeatureFlag flagKey="wearables">
              <SettingLink glyph="heart" onPress={() => dispatch(openWearables())} title="Wearable Integration" />
            </FeatureFlag>
            <CommunicationSection onOpenHub={() => setHubOpen(true)} />
            {customAppIcon ? <IconSettings organisation={customAppIcon} /> : null}
            <AccountLinks />
            <About />
            <FeatureFlag flagKey="delete-account">
              <View style={styles.last}>
                <LinkRow onPress={() => openPage('Delete Account')} title="Delete Account" />
              </View>
            </FeatureFlag>
          </>
        )}
      </ScrollPage>
      <FullScreenModal isOpen={isHubOpen} onClose={() => setHubOpen(false)} title="Notification Hub Settings">
        <NotificationHub />
      </FullScreenModal>
    </View>
  );
}

/** Opens the account settings. */
function AccountRow() {
  const styles = useStyles();
  const { colors } = useTheme();
  const me = useMeShown();
  return (
    <Pressable onPress={() => openPage('Account Settings')} style={styles.account}>
      <UserAvatar borderSize={3} size={64} user={me} />
      <View style={styles.text}>
        <Text color={colors.onPrimary} fontWeight="700" numberOfLines={1} size="title">
          {`${me.first ?? ''} ${me.last ?? ''}`}
        </Text>
        <Text color={colors.onPrimary} size="large">
          Account Settings
        </Text>
      </View>
      <GlyphIcon color={colors.onPrimary} name="right-arrow" size={22} />
    </Pressable>
  );
}

function About() {
  const dispatch = useAppDispatch();
  const read = (page: string) => () => dispatch(setEmbeddedUrl(`${settings.website}${page}`));
  return (
    <Section title="Pelidor">
      <LinkRow onPress={read('terms-of-use')} title="Terms & Conditions" />
      <LinkRow onPress={read('privacy-policy')} title="Privacy Policy" />
      <LinkRow onPress={() => openPage('Acknowledgements')} title="Acknowledgements" />
      <LinkRow onPress={() => dispatch(openSupportModal('User Settings'))} title="Contact Support" />
    </Section>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  content: { gap: 14, paddingBottom: 64, paddingHorizontal: 16 },
  title: { marginBottom: 0, marginLeft: 0 },
  account: {
    alignItems: 'center',
    backgroundColor: colors.primary,
    borderRadius: radius.card,
    flexDirection: 'row',
    gap: 14,
    minHeight: 100,
    padding: 16,
  },
  text: { flex: 1 },
  last: { borderColor: colors.border, borderTopWidth: 1, marginTop: 12, paddingTop: 12 },
}));
