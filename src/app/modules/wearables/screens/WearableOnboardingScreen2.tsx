import { useNavigation } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useFrameSize } from '@/platform/frame';
import { phone } from '@/platform/phone';
import { HeaderRow } from '@/shared/navigation/HeaderRow';
import { goBackTo, openPage } from '@/shared/navigation/openPage';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { formatTime } from '@/shared/time/dates';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { IconButton } from '@/shared/ui/IconButton';
import { Text } from '@/shared/ui/Text';
import { useOneAtATime } from '@/shared/useOneAtATime';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { HealthPicture } from '../components/HealthPicture';
import { WideButton } from '../components/WideButton';
import { connectPhone, disconnectPhone } from '../connectPhone';
import { healthApp, healthConnection, healthOf, healthService } from '../health';
import { syncFirstHealthData } from '../sync/syncHealthData';
import type { HealthConnection } from '../types';

/** Connects this phone as the source of the user's health data, or disconnects it. */
export function WearableOnboardingScreen2() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const { top, bottom } = useSafeAreaInsets();
  const isLow = useFrameSize().height < 700;
  const connection = useAppSelector(healthConnection);
  const isConnected = Boolean(connection?.isThisPhone);
  const { isRunning, run } = useOneAtATime();
  // Also if the user has left the page and come back.
  const isConnecting = useAppSelector((state) => healthOf(state).ui.isNewDeviceConnecting);

  const leave = () => goBackTo(isConnected ? 'Wearables' : 'WearableOnboardingScreen');
  const connect = async () => {
    if (!(await dispatch(connectPhone()))) return;
    // Even if the user has gone back meanwhile: the page there would still invite him to connect.
    if (navigation.getParent()?.isFocused()) openPage('DataSettingScreen');
    // iPhones ask for access when the data are first read.
    if (phone === 'android') void dispatch(syncFirstHealthData());
  };
  const toggle = () => run(() => (isConnected ? dispatch(disconnectPhone()) : connect()));

  return (
    <LinearGradient colors={['#40e0d0', '#207068']} style={styles.page}>
      <HealthPicture colours={['rgba(64, 224, 208, 0.5)', '#2b9c91']} style={[styles.head, { paddingTop: top }]}>
        <View style={[styles.back, { top }]}>
          <HeaderRow>
            <IconButton color="white" glyph="left-arrow" label="Back" onPress={leave} size={20} />
          </HeaderRow>
        </View>
        <View style={[styles.mark, isLow && styles.lowMark]}>
          <GlyphIcon color="#207068" name="heart-rate" size={isLow ? 32 : 48} />
        </View>
        <Text color="white" fontWeight="700">
          {healthService}
        </Text>
      </HealthPicture>
      <View style={[styles.panel, { paddingBottom: bottom + 16 }]}>
        <Text fontSize={isLow ? 24 : 32} fontWeight="700" role="heading">
          Pair your wearable with Pelidor
        </Text>
        <ScrollView>
          <Text>{connection?.isThisPhone ? connectedText(connection) : INVITATION}</Text>
        </ScrollView>
        <WideButton
          isLoading={isRunning || isConnecting}
          label={`${isConnected ? 'Unsync from' : 'Sync with'} ${healthService}`}
          look={isConnected ? 'leave' : 'go'}
          onPress={toggle}
        />
        {isConnected ? <WideButton label=" Data Settings" onPress={() => openPage('DataSettingScreen')} /> : null}
        <WideButton label=" Go Back " look="back" onPress={leave} />
      </View>
    </LinearGradient>
  );
}

const INVITATION = `Have a device connected to ${healthApp}? Start automatically syncing your data.

Pelidor uses wearable device data synced with ${healthApp} to generate our new Exertion score and give you an overview of your wearable data.`;

const connectedText = ({ lastSync }: HealthConnection) =>
  `Pelidor is currently connected with ${healthApp} to sync wearable data.${
    lastSync ? ` The last sync was ${formatTime(new Date(lastSync * 1000), 'MMM D, YYYY h:mm A')}.` : ''
  }`;

const useStyles = themed(({ colors }) => ({
  page: { flex: 1 },
  // Not `flex`: phones would add a third of the rest to the least height.
  head: { alignItems: 'center', gap: 12, height: '33%', justifyContent: 'center', minHeight: 150 },
  back: { left: 0, position: 'absolute' },
  mark: {
    alignItems: 'center',
    backgroundColor: 'white',
    borderRadius: radius.card,
    height: 96,
    justifyContent: 'center',
    width: 96,
  },
  lowMark: { height: 64, width: 64 },
  panel: {
    backgroundColor: colors.card,
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    flex: 1,
    gap: 12,
    marginTop: -radius.card,
    padding: 24,
  },
}));
