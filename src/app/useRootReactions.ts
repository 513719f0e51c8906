import { DrawerActions } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Linking } from 'react-native';

import { clearAppIconPrompt, followAccount } from '@/modules/auth';
import { setActiveWorkoutDate, setIsViewingProgramLibrary, shownDay } from '@/modules/workouts';
import { useIsAppInFront } from '@/platform/useIsAppInFront';

import { findIcon, getIconName, setAppIcon } from './platform/appIcon';
import { identifyUser, onNotificationOpened, requestNotificationPermission } from './platform/push';
import { confirm } from './shared/feedback/alerts';
import { showDone } from './shared/feedback/notices';
import { configureAndIdentifyLaunchDarklyUser } from './shared/flags/configureAndIdentifyLaunchDarklyUser';
import { useIsReached } from './shared/loading/useIsReached';
import { navigationRef } from './shared/navigation/navigationRef';
import { openPage } from './shared/navigation/openPage';
import { differenceInCalendarDays } from './shared/time/calendarDays';
import { dayOf, today } from './shared/time/dates';
import { useClock } from './shared/time/useClock';
import type { Day } from './shared/types';
import { useCustomNetworkStatus } from './shared/useCustomNetworkStatus';
import { useAppDispatch, useAppSelector, useCurrentUser, useSignedInUser } from './store/hooks';
import type { RootState } from './store/rootReducer';
import { changeAccountCode } from './store/sharedActions';

/** What runs in the whole app, whichever screen shows. */
export function useRootReactions() {
  useDays();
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

/** Workouts go on past midnight: so long after it (ms) the day before is still in use. */
const NIGHT = 3 * 3_600_000;

/** Today, except in the night. An app that was opened after midnight begins with the new day. */
function useDayInUse(): Day {
  const [start] = useState(today);
  // No clock runs while the app is in the background: this draws again when that ends.
  useIsAppInFront();
  const day = useClock(() => dayOf(new Date(Date.now() - NIGHT)));
  return differenceInCalendarDays(day, start) < 0 ? start : day;
}

/**
 * A user who stayed on today's workouts gets those of the new day. When the network goes, today's show. After that he
 * can turn to other loaded dates. Any other date leads back to today's, as the calendars take no touches then.
 */
function useDays() {
  const dispatch = useAppDispatch();
  const { offlineOrOfflineModeOn: isOffline } = useCustomNetworkStatus();
  const isEntering = useAppSelector(isEnteringItem);
  const date = useAppSelector(({ workoutCalendar }) => workoutCalendar.data.activeWorkoutDate);
  const day = useDayInUse();
  const last = useRef({ day, isOffline: false });
  useEffect(() => {
    if (isEntering) return;
    const before = last.current;
    last.current = { day, isOffline };
    dispatch((_, getState) => {
      const isLost = isOffline && (!before.isOffline || !shownDay(getState()));
      if (isLost || (day !== before.day && date === before.day)) dispatch(setActiveWorkoutDate(day));
      if (isLost) dispatch(setIsViewingProgramLibrary(false));
    });
  }, [dispatch, date, day, isEntering, isOffline]);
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

  // The app receives the link as one that was opened.
  useEffect(() => onNotificationOpened((link) => void Linking.openURL(link).catch(() => {})), []);

  useEffect(() => {
    if (id) void requestNotificationPermission();
  }, [id]);

  // The user is loaded anew with every token. Only what the push service is told of him counts.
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
  const isReached = useIsReached();
  // Right after a sign-in the user is up to date.
  useEffect(() => {
    if (isReached) dispatch(followAccount());
  }, [dispatch, isReached]);

  const accountChanged = useAppSelector((state) => state.shared.data.accountChanged);
  const updatedOrganizationName = useAppSelector((state) => state.shared.data.updatedOrganizationName);
  useEffect(() => {
    if (!accountChanged) return;
    dispatch(changeAccountCode(false));
    if (navigationRef.isReady()) navigationRef.dispatch(DrawerActions.closeDrawer());
    openPage('WorkoutLanding');
    showDone(`Account switched to ${updatedOrganizationName}`);
  }, [dispatch, accountChanged, updatedOrganizationName]);
}
