import { HeaderShownContext } from '@react-navigation/elements';
import { NavigationContext } from '@react-navigation/native';
import { type ComponentType, use, useLayoutEffect, useState } from 'react';
import { ActivityIndicator, Platform, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { fetchCode } from '@/shared/fetchCode';
import { useTheme } from '@/shared/theme/Theme';
import { useIsDrawn } from '@/shared/useIsDrawn';
import { useIsLate } from '@/shared/useIsLate';

import { BackButton } from './BackButton';

/** A screen whose code loads when it first opens. Call `load` earlier, and it opens at once. */
export type ScreenCode<Props = object> = {
  load: () => Promise<ComponentType<Props>>;
  loaded: () => ComponentType<Props> | undefined;
};

/** After this time (ms) a browser loads the code of all screens, so that they open without a network, too. */
const PREPARE_IN_BROWSER = 5000;

/** The code of a screen, for `LazyScreen`. */
export function screenCode<Props = object>(importScreen: () => Promise<ComponentType<Props>>): ScreenCode<Props> {
  let screen: ComponentType<Props> | undefined;
  const fetchOnce = async () => {
    screen ??= await importScreen();
    return screen;
  };
  // If this fails, it is tried again when the screen opens, and the user is told then.
  if (Platform.OS === 'web') setTimeout(() => fetchOnce().catch(() => {}), PREPARE_IN_BROWSER);
  return {
    loaded: () => screen,
    load: () => fetchCode(fetchOnce),
  };
}

/**
 * The component, once it has loaded. React's `lazy` holds back what arrives quickly, and tries only once, though a
 * browser may have no network.
 */
export function useScreenCode<Props>(code: ScreenCode<Props>): ComponentType<Props> | undefined {
  const [Screen, setScreen] = useState(code.loaded);
  useLayoutEffect(() => {
    if (Screen) return;
    code.load().then(
      (screen) => setScreen(() => screen),
      (error) =>
        setScreen(() => {
          throw error;
        }),
    );
  }, [Screen, code]);
  return Screen;
}

export function LazyScreen({ code }: { code: ScreenCode }) {
  const Screen = useScreenCode(code);
  return Screen ? <Screen /> : <Waiting />;
}

/** For a page that slides in: it starts to move at once, and its content is drawn meanwhile. */
export const SlidingScreen = ({ code }: { code: ScreenCode }) =>
  useIsDrawn(true) ? <LazyScreen code={code} /> : <Waiting />;

/** The same as the component of a page: `lazyScreen(async () => (await import('./screens/Feed')).Feed)`. */
export function lazyScreen(importScreen: () => Promise<ComponentType>) {
  const code = screenCode(importScreen);
  return () => <SlidingScreen code={code} />;
}

/** A spinner and, as a page may take long without a network, a way back. */
function Waiting() {
  const { colors } = useTheme();
  const { top } = useSafeAreaInsets();
  const page = use(NavigationContext);
  const hasHeader = use(HeaderShownContext);
  const isLong = useIsLate(400);
  return (
    <View style={[styles.page, { backgroundColor: colors.page }]}>
      {isLong ? <ActivityIndicator color={colors.text} /> : null}
      {isLong && !hasHeader && page?.canGoBack() ? (
        <View style={[styles.back, { top }]}>
          <BackButton />
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  // As in a header.
  back: { height: 56, justifyContent: 'center', left: 0, position: 'absolute' },
});
