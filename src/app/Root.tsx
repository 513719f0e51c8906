import { DarkTheme, DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect } from 'react';

import { useWorkoutsLoader } from '@/modules/workouts';

import { loadAnew } from './modules/auth';
import { LoginStack } from './modules/auth/LoginStack';
import { addressBar } from './modules/navigation/addressBar';
import { BottomSheetModals } from './modules/navigation/BottomSheetModals';
import { MainStack } from './modules/navigation/MainStack';
import { setColorScheme } from './platform/colorScheme';
import { startCrashReporting } from './platform/crashReporting';
import { lockPortrait } from './platform/orientation';
import { StyledStatusBar } from './StyledStatusBar';
import { ErrorBoundaryProvider } from './shared/errors/ErrorBoundaryProvider';
import { LoadedAnew } from './shared/errors/LoadedAnew';
import { MaintenanceModeAlert } from './shared/errors/MaintenanceModeAlert';
import { OfflineToast } from './shared/feedback/OfflineToast';
import { OverlayHost } from './shared/feedback/OverlayHost';
import { PostponedAlert } from './shared/feedback/PostponedAlert';
import { FullScreenEmbeddedUrl } from './shared/links/FullScreenEmbeddedUrl';
import { MediaViewer } from './shared/media/MediaViewer';
import { screenCode, useScreenCode } from './shared/navigation/LazyScreen';
import { navigationRef } from './shared/navigation/navigationRef';
import { setCurrentNavigation } from './shared/state/actions';
import { buildTheme, type Theme, ThemeProvider } from './shared/theme/Theme';
import { useAppDispatch, useAppSelector, useCurrentUser } from './store/hooks';
import { useRootReactions } from './useRootReactions';

/** Everything that is on screen. */
export function Root() {
  const dispatch = useAppDispatch();
  const currentUser = useCurrentUser();
  const isMaintenanceModalVisible = useAppSelector((state) => state.shared.ui.isMaintenanceModalVisible);
  const isSignedIn = currentUser.id !== undefined;
  const theme = useUserTheme();

  const reportRoute = () => dispatch(setCurrentNavigation(navigationRef.getCurrentRoute() ?? {}));

  useRootReactions();
  useEffect(() => void lockPortrait(), []);

  return (
    <ThemeProvider theme={theme}>
      <NavigationContainer
        ref={navigationRef}
        documentTitle={{ enabled: false }}
        linking={addressBar}
        onReady={() => {
          startCrashReporting(navigationRef);
          reportRoute();
        }}
        onStateChange={reportRoute}
        theme={navigationTheme(theme)}
      >
        <ErrorBoundaryProvider onTry={(isInVain) => isInVain && dispatch(loadAnew())}>
          <OverlayHost>
            {isSignedIn && currentUser.isRegistered ? (
              <>
                <MainStack />
                <LoadedAnew>
                  <WorkoutsLoader />
                </LoadedAnew>
                <MediaViewer />
              </>
            ) : (
              <LoginStack />
            )}
            {isSignedIn ? (
              <>
                <BottomSheetModals />
                <FullScreenEmbeddedUrl />
              </>
            ) : null}
            {isSignedIn && currentUser.admin ? <AthletePicker /> : null}
            {isMaintenanceModalVisible ? <MaintenanceModeAlert /> : null}
            <OfflineToast />
            <PostponedAlert />
          </OverlayHost>
          {isSignedIn && currentUser.isRegistered ? <StyledStatusBar /> : null}
        </ErrorBoundaryProvider>
      </NavigationContainer>
    </ThemeProvider>
  );
}

/** The same record while the organisation's colours stay: another one draws the whole app again. */
function useUserTheme() {
  const theme = buildTheme(useCurrentUser().userSkin);
  useEffect(() => setColorScheme(theme.isDarkMode), [theme.isDarkMode]);
  return theme;
}

/** Loads the day before its screen opens. */
function WorkoutsLoader() {
  useWorkoutsLoader();
  return null;
}

const athletePicker = screenCode(
  async () => (await import('./modules/workouts/athlete/AthleteSelectPicker')).AthleteSelectPicker,
);

function AthletePicker() {
  const Picker = useScreenCode(athletePicker);
  return Picker ? <Picker /> : null;
}

/** Between two pages their colour shows. */
function navigationTheme({ isDarkMode, colors }: Theme) {
  const base = isDarkMode ? DarkTheme : DefaultTheme;
  return { ...base, colors: { ...base.colors, background: colors.page, card: colors.page } };
}
