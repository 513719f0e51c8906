import { useNavigation } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useNewestMe } from '@/modules/profile';
import { useFrameSize } from '@/platform/frame';
import { phone } from '@/platform/phone';
import { confirm } from '@/shared/feedback/alerts';
import { telling } from '@/shared/feedback/telling';
import { HeaderRow } from '@/shared/navigation/HeaderRow';
import { goBackTo, openPage } from '@/shared/navigation/openPage';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { readDay } from '@/shared/time/dates';
import { CustomSwitch, switchRow } from '@/shared/ui/fields/CustomSwitch';
import { IconButton } from '@/shared/ui/IconButton';
import { Text } from '@/shared/ui/Text';
import { useOneAtATime } from '@/shared/useOneAtATime';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setSelectedDateOfBirth } from '../actions';
import { DateOfBirthDropDown } from '../components/DateOfBirthDropDown';
import { HealthPicture } from '../components/HealthPicture';
import { WideButton } from '../components/WideButton';
import { isCurrentDeviceConnected } from '../health';
import { updateUserInfoForWearableIntegration } from '../operations';

const SHARE = 'Allow Wearable data to be viewed by my coach(es).';

/** Settings for the date of birth, and whether coaches may see the data. */
export function DataSettingScreen() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const { top, bottom } = useSafeAreaInsets();
  const isLow = useFrameSize().height < 700;
  const { admin, birth, userSettings } = useNewestMe();
  const picked = useAppSelector(({ wearables }) => wearables.data.dateOfBirth);
  const day = picked ?? readDay(birth ?? '');
  // Left unconfirmed it is forgotten: it would say that coaches see nothing while they see all.
  const [pressed, setPressed] = useState<boolean>();
  const isShared = pressed ?? userSettings?.shareWearableData !== 0;
  const isConnected = useAppSelector(isCurrentDeviceConnected);
  const { isRunning, run } = useOneAtATime();

  const save = async () => {
    if (!day) return confirm({ title: 'Error', message: 'Please Select Your Date of Birth' });
    // What shows as off is off from now on, even if another phone has just switched it on.
    const settings = { birth: picked, isShared: isShared ? pressed : false };
    const { status } = await dispatch(telling(updateUserInfoForWearableIntegration(settings)));
    if (status !== 'done') return;
    setPressed(undefined);
    if (navigation.isFocused()) openPage('WearableConnectedScreen');
  };

  return (
    <LinearGradient colors={['#40e0d0', '#207068']} style={styles.page}>
      <HealthPicture colours={['rgba(64, 224, 208, 0.5)', '#2b9c91']} style={[styles.head, { paddingTop: top }]}>
        {birth ? (
          <HeaderRow>
            <IconButton
              color="white"
              glyph="left-arrow"
              label="Back"
              onPress={() => goBackTo('WearableOnboardingScreen2')}
              size={20}
            />
          </HeaderRow>
        ) : null}
      </HealthPicture>
      <View style={[styles.panel, { paddingBottom: bottom + 16 }]}>
        <ScrollView contentContainerStyle={styles.content}>
          <Text fontSize={isLow ? 24 : 32} fontWeight="700" role="heading">
            {phone === 'ios' && isConnected ? 'Data Settings' : 'Before You Start...'}
          </Text>
          <Text>
            For an accurate maximum heart rate, we use your date of birth to include your age in our calculations.
          </Text>
          <DateOfBirthDropDown
            day={day}
            isChosen={picked !== undefined}
            onChoose={(chosen) => dispatch(setSelectedDateOfBirth(chosen))}
          />
          {admin ? null : (
            <>
              <View {...switchRow} style={styles.row}>
                <Text fontWeight="600" style={styles.text}>
                  {SHARE}
                </Text>
                <CustomSwitch aria-label={SHARE} onValueChange={setPressed} value={isShared} />
              </View>
              <Text style={styles.quiet}>
                Allowing for coaches to view information pulled from your wearable will allow for more insightful
                conversations into what can be done to help ensure readiness for performance.
              </Text>
            </>
          )}
        </ScrollView>
        <WideButton isLoading={isRunning} label=" Confirm Selection" onPress={() => run(save)} />
      </View>
    </LinearGradient>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { flex: 1 },
  head: { flex: 1 },
  panel: {
    backgroundColor: colors.card,
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    flex: 4,
    gap: 16,
    marginTop: -radius.card,
    padding: 24,
  },
  content: { gap: 16 },
  row: { alignItems: 'center', flexDirection: 'row', gap: 16 },
  text: { flex: 1 },
  quiet: { color: colors.quiet },
}));
