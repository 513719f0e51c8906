import { useEffect } from 'react';

import { useMessagingBackground } from '@/modules/messaging';
import { useRecordsBackground } from '@/modules/records';
import { useWearablesBackground } from '@/modules/wearables';
import { useWorkoutEntryBackground } from '@/modules/workout-entry';
import { useProgramList } from '@/modules/workouts';
import { setCrashReportUser } from '@/platform/crashReporting';
import { LoadedAnew } from '@/shared/errors/LoadedAnew';
import { HELD_READY } from '@/shared/loading/useLoaded';
import { onAppLink } from '@/shared/navigation/appLinks';
import { takeLaunchLink } from '@/shared/navigation/launchLink';
import { openPage } from '@/shared/navigation/openPage';
import { AfterFirstScreen } from '@/shared/ui/AfterFirstScreen';
import { useOnChange } from '@/shared/useOnChange';
import { useAppDispatch, useAppSelector, useSignedInUser } from '@/store/hooks';

import { urlLogic } from './deepLinks';
import { useKeptFocus } from './useKeptFocus';

/** What runs while a registered user is signed in, whichever screen shows. */
export function MainStackEffects() {
  // First, as it takes the link out of a browser's address before that gets the page's.
  useLinks();
  useKeptFocus();
  return (
    <AfterFirstScreen>
      <LoadedAnew>
        <LaterEffects />
      </LoadedAnew>
    </AfterFirstScreen>
  );
}

function LaterEffects() {
  useCrashReportUser();
  useProgramList('programs', HELD_READY);
  useProgramList('allProgramDays');
  useSignIn();
  useRecordsBackground();
  useWearablesBackground();
  useMessagingBackground();
  useWorkoutEntryBackground();
  return null;
}

function useLinks() {
  const dispatch = useAppDispatch();
  useEffect(() => {
    void takeLaunchLink().then((url) => url && dispatch(urlLogic(url)));
    return onAppLink((...link) => dispatch(urlLogic(...link)));
  }, [dispatch]);
}

function useCrashReportUser() {
  const user = useSignedInUser();
  useEffect(() => {
    if (!user) return;
    const { accountCode, email, id, first, last } = user;
    setCrashReportUser({ accountCode, email, id, name: `${first} ${last}` });
  }, [user]);
}

/** A sign-in opens the dashboard. */
function useSignIn() {
  const successfulLogin = useAppSelector(({ auth }) => auth.ui.successfulLogin);
  // At first the dashboard is open already, or the page that the browser's address names.
  useOnChange(successfulLogin, () => openPage('WorkoutLanding'));
}
