import { DrawerActions } from '@react-navigation/native';
import { useEffect } from 'react';
import { Linking } from 'react-native';

import { clearAppIconPrompt } from './modules/auth/actions';
import { setIsViewingProgramLibrary } from './modules/workouts/actions';
import { setCurrentWorkoutToToday } from './modules/workouts/operations';
import { getIconName, setAppIcon } from './platform/appIcon';
import { phone } from './platform/phone';
import { identifyUser, onNotificationOpened, requestNotificationPermission } from './platform/push';
import { confirm } from './shared/feedback/alerts';
import { showNotice } from './shared/feedback/notices';
import { configureAndIdentifyLaunchDarklyUser } from './shared/flags/configureAndIdentifyLaunchDarklyUser';
import { navigate, navigationRef } from './shared/navigation/navigationRef';
import { useCustomNetworkStatus } from './shared/useCustomNetworkStatus';
import { useAppDispatch, useAppSelector, useCurrentUser, useSignedInUser } from './store/hooks';
import { changeAccountCode } from './store/sharedActions';

/** What holds for the whole app, whichever screen shows. */
export function useRootReactions() {
  useReturnToToday();
  useFlagIdentification();
  useAppIconQuestion();
  usePush();
  useAccountChange();
}

/** Without a network only today's workouts are at hand. An item that is open keeps its day until it is left. */
function useReturnToToday() {
  const dispatch = useAppDispatch();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const route = useAppSelector(({ shared }) => shared.data.currentNavigation.name);
  const isEntering = route === 'WorkoutEntry' || route === 'WorkoutHistory';
  useEffect(() => {
    if (!offlineOrOfflineModeOn || isEntering) return;
    dispatch(setCurrentWorkoutToToday());
    dispatch(setIsViewingProgramLibrary(false));
  }, [dispatch, offlineOrOfflineModeOn, isEntering]);
}

function useFlagIdentification() {
  const user = useSignedInUser();
  useEffect(() => {
    if (user) configureAndIdentifyLaunchDarklyUser(user);
  }, [user]);
}

/** Offers the organisation's own app icon while the standard one is in use. */
function useAppIconQuestion() {
  const dispatch = useAppDispatch();
  const icon = useSignedInUser()?.userSkin?.customAppIcon;
  const isDue = useAppSelector((state) => state.auth.data.shouldPromptUserForAppIcon);
  useEffect(() => {
    if (phone !== 'ios' || !icon || !isDue) return;
    let isOver = false;
    void getIconName().then(async (iconName) => {
      if (iconName !== 'default' || isOver) return;
      const isWanted = await confirm({
        title: 'Custom App Icon',
        message: 'This account has a custom app icon available. Would you like to use it?',
        confirm: 'Yes',
        cancel: 'No',
      });
      if (isWanted) await setAppIcon(icon);
      dispatch(clearAppIconPrompt());
    });
    return () => {
      isOver = true;
    };
  }, [dispatch, icon, isDue]);
}

function usePush() {
  const { id, first, last, email } = useCurrentUser();
  const deviceToken = useAppSelector((state) => state.notifications.data.deviceToken);

  // The link comes back to the app as one that was opened.
  useEffect(() => onNotificationOpened((link) => void Linking.openURL(link).catch(() => {})), []);

  useEffect(() => {
    if (id) void requestNotificationPermission();
  }, [id]);

  // The record is loaded anew with every token; only what the service is told of it counts.
  useEffect(() => {
    if (!id) return;
    const timer = setTimeout(() => void identifyUser({ id, first, last, email }), 5000);
    return () => clearTimeout(timer);
  }, [id, first, last, email]);

  useEffect(() => {
    if (id && deviceToken) void identifyUser({ id, first, last, email }, deviceToken);
  }, [id, first, last, email, deviceToken]);
}

function useAccountChange() {
  const dispatch = useAppDispatch();
  const { accountChanged, updatedOrganizationName } = useAppSelector((state) => state.shared.data);
  useEffect(() => {
    if (!accountChanged) return;
    dispatch(changeAccountCode(false));
    if (navigationRef.isReady()) navigationRef.dispatch(DrawerActions.closeDrawer());
    navigate('Tabs', { screen: 'WorkoutScreens', params: { screen: 'WorkoutLanding' } });
    // Above the tabs.
    showNotice({ text: `Account switched to ${updatedOrganizationName}`, look: 'plain', fromBottom: 80, ms: 3500 });
  }, [dispatch, accountChanged, updatedOrganizationName]);
}
