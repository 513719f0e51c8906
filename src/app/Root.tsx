import { DarkTheme, DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect } from 'react';

import { LoginStack } from './modules/auth/LoginStack';
import { MainStack } from './modules/navigation/MainStack';
import { startCrashReporting } from './platform/crashReporting';
import { lockPortrait } from './platform/orientation';
import { StyledStatusBar } from './StyledStatusBar';
import { ErrorBoundaryProvider } from './shared/errors/ErrorBoundaryProvider';
import { MaintenanceModeAlert } from './shared/errors/MaintenanceModeAlert';
import { OfflineToast } from './shared/feedback/OfflineToast';
import { OverlayHost } from './shared/feedback/OverlayHost';
import { FullScreenEmbeddedUrl } from './shared/links/FullScreenEmbeddedUrl';
import { MediaViewer } from './shared/media/MediaViewer';
import { navigationRef } from './shared/navigation/navigationRef';
import { setCurrentNavigation } from './shared/state/actions';
import { BottomSheetSupport } from './shared/support/BottomSheetSupport';
import { buildTheme, ThemeProvider } from './shared/theme/Theme';
import { useAppDispatch, useAppSelector, useCurrentUser } from './store/hooks';
import { useRootReactions } from './useRootReactions';

/** Everything that is on screen. */
export function Root() {
  const dispatch = useAppDispatch();
  const currentUser = useCurrentUser();
  const isMaintenanceModalVisible = useAppSelector((state) => state.shared.ui.isMaintenanceModalVisible);
  const isSignedIn = currentUser.id !== undefined;
  const theme = buildTheme(currentUser.userSkin);

  useRootReactions();
  useEffect(() => void lockPortrait(), []);

  return (
    <ThemeProvider theme={theme}>
      <NavigationContainer
        ref={navigationRef}
        theme={theme.isDarkMode ? DarkTheme : DefaultTheme}
        onReady={() => startCrashReporting(navigationRef)}
        onStateChange={() => dispatch(setCurrentNavigation(navigationRef.getCurrentRoute() ?? {}))}
      >
        <OverlayHost>
          <ErrorBoundaryProvider>
            {isSignedIn && currentUser.isRegistered ? (
              <>
                <StyledStatusBar />
                <MainStack />
                <MediaViewer />
              </>
            ) : (
              <LoginStack />
            )}
            {isSignedIn ? (
              <>
                <BottomSheetSupport />
                <FullScreenEmbeddedUrl />
              </>
            ) : null}
            {isMaintenanceModalVisible ? <MaintenanceModeAlert /> : null}
          </ErrorBoundaryProvider>
          <OfflineToast />
        </OverlayHost>
      </NavigationContainer>
    </ThemeProvider>
  );
}
