import { DrawerActions } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { Linking } from 'react-native';

import { clearAppIconPrompt } from '@/modules/auth';
import { setCurrentWorkoutToToday, setIsViewingProgramLibrary } from '@/modules/workouts';
import { useIsAppInFront } from '@/platform/useIsAppInFront';

import { findIcon, getIconName, setAppIcon } from './platform/appIcon';
import { identifyUser, onNotificationOpened, requestNotificationPermission } from './platform/push';
import { today } from './shared/dates';
import { confirm } from './shared/feedback/alerts';
import { showNotice } from './shared/feedback/notices';
import { configureAndIdentifyLaunchDarklyUser } from './shared/flags/configureAndIdentifyLaunchDarklyUser';
import { navigationRef } from './shared/navigation/navigationRef';
import { openPage } from './shared/navigation/openPage';
import { useCustomNetworkStatus } from './shared/useCustomNetworkStatus';
import { useAppDispatch, useAppSelector, useCurrentUser, useSignedInUser } from './store/hooks';
import type { RootState } from './store/rootReducer';
import { changeAccountCode } from './store/sharedActions';

/** What holds for the whole app, whichever screen shows. */
export function useRootReactions() {
  useReturnToToday();
  useNewDay();
  useFlagIdentification();
  useAppIconQuestion();
  usePush();
  useAccountChange();
}

/** An item that is open keeps its day until it is left. */
function isEnteringItem({ shared }: RootState) {
  const { name } = shared.data.currentNavigation;
  return name === 'WorkoutEntry' || name === 'WorkoutHistory';
}

/** Without a network only today's workouts are at hand. */
function useReturnToToday() {
  const dispatch = useAppDispatch();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const isEntering = useAppSelector(isEnteringItem);
  useEffect(() => {
    if (!offlineOrOfflineModeOn || isEntering) return;
    dispatch(setCurrentWorkoutToToday());
    dispatch(setIsViewingProgramLibrary(false));
  }, [dispatch, offlineOrOfflineModeOn, isEntering]);
}

/** Who left the app on today's workouts finds the new day's when he comes back. */
function useNewDay() {
  const dispatch = useAppDispatch();
  const isActive = useIsAppInFront();
  const isEntering = useAppSelector(isEnteringItem);
  const lastToday = useRef(today());
  useEffect(() => {
    if (!isActive || isEntering) return;
    const before = lastToday.current;
    lastToday.current = today();
    if (before === lastToday.current) return;
    dispatch((_, getState) => {
      if (getState().workoutCalendar.data.activeWorkoutDate === before) dispatch(setCurrentWorkoutToToday());
    });
  }, [dispatch, isActive, isEntering]);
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
  const icon = findIcon(useSignedInUser()?.userSkin?.customAppIcon);
  const isDue = useAppSelector((state) => state.auth.data.shouldPromptUserForAppIcon);
  useEffect(() => {
    if (!icon || !isDue) return;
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
  const accountChanged = useAppSelector((state) => state.shared.data.accountChanged);
  const updatedOrganizationName = useAppSelector((state) => state.shared.data.updatedOrganizationName);
  useEffect(() => {
    if (!accountChanged) return;
    dispatch(changeAccountCode(false));
    if (navigationRef.isReady()) navigationRef.dispatch(DrawerActions.closeDrawer());
    openPage('WorkoutLanding');
    // Above the tabs.
    showNotice({ text: `Account switched to ${updatedOrganizationName}`, look: 'plain', fromBottom: 80, ms: 3500 });
  }, [dispatch, accountChanged, updatedOrganizationName]);
}
