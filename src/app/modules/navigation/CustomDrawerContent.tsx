import { type DrawerContentComponentProps, useDrawerStatus } from '@react-navigation/drawer';
import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { setActiveBottomSheet, submitLogout } from '@/modules/auth';
import { bodyMapStart } from '@/modules/body-map';
import { openWearables } from '@/modules/wearables';
import { setIsViewingProgramLibrary } from '@/modules/workouts';
import { useFrameSize } from '@/platform/frame';
import { appVersion } from '@/platform/phone';
import { checkFirstTimeVisit } from '@/shared/checkFirstTimeVisit';
import { confirm } from '@/shared/feedback/alerts';
import { Layer } from '@/shared/feedback/Layer';
import { onBackPress } from '@/shared/feedback/onBackPress';
import { FeatureFlag } from '@/shared/flags/FeatureFlag';
import { launchDarklyClient } from '@/shared/flags/launchDarklyClient';
import { openPage, openStack } from '@/shared/navigation/openPage';
import type { PageName, StackPath } from '@/shared/navigation/pages';
import { themed } from '@/shared/theme/Theme';
import { AfterFirstScreen } from '@/shared/ui/AfterFirstScreen';
import { OfflineDisabled } from '@/shared/ui/OfflineDisabled';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector, useSignedInUser } from '@/store/hooks';
import { hasUnsent } from '@/store/unsent';

import { DrawerItem } from './DrawerItem';
import { HeaderDrawer } from './HeaderDrawer';
import { useDrawerTouches } from './useDrawerTouches';

const LOSS = {
  title: 'Log out?',
  message: 'What you entered last is not saved yet. If you log out now, it will be lost.',
  confirm: 'Log Out',
  isDestructive: true,
};

/** The menu. */
export function CustomDrawerContent({ navigation }: DrawerContentComponentProps) {
  const styles = useStyles();
  const { top, bottom } = useSafeAreaInsets();
  const { height } = useFrameSize();
  const dispatch = useAppDispatch();
  const user = useSignedInUser();
  const hasAccounts = useAppSelector(({ auth }) => auth.data.userAccounts.length > 1);
  const sharedAthlete = useAppSelector(({ shared }) => shared.data.sharedAthlete);
  const bodyMapPage = useAppSelector(bodyMapStart);
  const isFirstHabitVisit = useFirstHabitVisit();
  const isWaiting = useAppSelector(hasUnsent);
  const isOpen = useDrawerStatus() === 'open';
  useDrawerTouches(isOpen);

  const close = useEffectEvent(() => navigation.closeDrawer());
  useEffect(() => (isOpen ? onBackPress(() => close()) : undefined), [isOpen]);

  const closeAnd = (open: () => void) => {
    navigation.closeDrawer();
    // Browsers would take the two steps for one, and for a step back.
    setTimeout(open);
  };
  const goTo = (page: PageName) => closeAnd(() => openPage(page));
  const goToStack = (path: StackPath) => closeAnd(() => openStack(path));

  const openPrograms = (isLibrary: boolean) => {
    dispatch(setIsViewingProgramLibrary(isLibrary));
    if (isLibrary) goTo('ProgramLibrary');
    else goTo(sharedAthlete ? 'Workout Calendar' : 'Workouts');
  };

  const signOut = async () => {
    if (isWaiting && !(await confirm(LOSS))) return;
    void launchDarklyClient.flush();
    navigation.closeDrawer();
    setTimeout(() => dispatch(submitLogout()), 250);
  };

  return (
    // Covered while it is closed: it would take touches at the screen's edge.
    <Layer isCovered={!isOpen} label="Menu" onBack={() => navigation.closeDrawer()}>
      <AfterFirstScreen>
        <View style={[styles.header, { maxHeight: height * 0.35, paddingTop: top }]}>
          <HeaderDrawer />
        </View>
        <ScrollView contentContainerStyle={styles.items} scrollsToTop={false}>
          <DrawerItem label="Dashboard" icon="home" onPress={() => goTo('WorkoutLanding')} />
          <DrawerItem label="Journal" icon="journal" onPress={() => goToStack('JournalScreens')} />
          <DrawerItem label="Maxes/Prs" icon="clipboard" onPress={() => goToStack('MaxesScreens')} />
          <DrawerItem label="Documents & Links" icon="folder" onPress={() => goToStack('Documents and Links')} />
          <FeatureFlag flagKey="wearables">
            <DrawerItem
              label="Wearables"
              icon="watch-heart-rate"
              onPress={() => closeAnd(() => dispatch(openWearables()))}
            />
          </FeatureFlag>
          <DrawerItem label="Workout Calendar" icon="calendar" onPress={() => openPrograms(false)} />
          <DrawerItem label="Program Library" icon="folder" onPress={() => openPrograms(true)} />
          <FeatureFlag flagKey="body-heat-maps">
            <DrawerItem label="Sorelight" icon="target" onPress={() => goTo(bodyMapPage)} />
          </FeatureFlag>
          <FeatureFlag flagKey="habit-tracking">
            <DrawerItem
              label="Habit Tracking"
              icon="checkmark"
              onPress={() => goTo(isFirstHabitVisit ? 'HabitOnboardingOne' : 'HabitScreen')}
            />
          </FeatureFlag>
          <DrawerItem label="Settings" icon="settings" onPress={() => goTo('Settings')} />
        </ScrollView>
        <View style={[styles.foot, { paddingBottom: bottom + 12 }]}>
          {hasAccounts ? (
            <OfflineDisabled>
              <DrawerItem
                label="Switch Account"
                icon="sub-arrow"
                size="body"
                iconSize={22}
                onPress={() => dispatch(setActiveBottomSheet('switchAccount'))}
              />
            </OfflineDisabled>
          ) : null}
          <DrawerItem
            label={user?.first ? `Not ${user.first}` : 'Log Out'}
            rest={user?.first && '? Log Out'}
            icon="power"
            size="body"
            onPress={signOut}
            testID="logoutButton"
          />
          <Text size="small" fontWeight="700" style={styles.version}>
            {`App Version: ${appVersion}`}
          </Text>
        </View>
      </AfterFirstScreen>
    </Layer>
  );
}

/** Stays true while the menu is mounted: the check itself is true only once. */
function useFirstHabitVisit() {
  const [isFirst, setIsFirst] = useState(false);
  useEffect(() => void checkFirstTimeVisit('HabitScreen').then(setIsFirst), []);
  return isFirst;
}

const useStyles = themed(({ colors }) => ({
  header: { backgroundColor: colors.primary, height: 200, justifyContent: 'center', paddingHorizontal: 20 },
  items: { paddingBottom: 8, paddingTop: 4 },
  foot: {
    borderColor: colors.border,
    borderTopWidth: 1,
    // A fade above the foot shows that more items follow.
    boxShadow: `0 -8px 8px 2px ${colors.card}`,
    paddingTop: 8,
  },
  version: { marginTop: 4, paddingHorizontal: 20 },
}));
