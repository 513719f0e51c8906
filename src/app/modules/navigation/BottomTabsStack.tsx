import {
  CommonActions,
  createNavigatorFactory,
  getFocusedRouteNameFromRoute,
  useNavigationBuilder,
} from '@react-navigation/native';
import {
  type ComponentType,
  type ReactElement,
  type ReactNode,
  useDeferredValue,
  useEffect,
  useEffectEvent,
} from 'react';
import { Platform, StyleSheet, View } from 'react-native';

import { WorkoutScreens } from '@/modules/workouts/WorkoutScreens';
import { coversTabs } from '@/shared/navigation/AboveTabs';
import { LazyScreen } from '@/shared/navigation/LazyScreen';
import { useCurrentUser } from '@/store/hooks';

import { backBehavior } from './backBehavior';
import { tabStacks } from './stacks';
import { TabBar } from './TabBar';
import { tabRouter } from './tabRouter';

/** Draws only the focused tab, under the tab bar. The library's own tabs would keep every tab that was opened. */
function OneTab({ children }: { children: ReactNode }) {
  const { state, descriptors, navigation, NavigationContent } = useNavigationBuilder(tabRouter, {
    backBehavior,
    children,
    initialRouteName: 'WorkoutScreens',
  });
  // The bar changes at once. The old page stays until the new one is drawn.
  const focused = state.routes[state.index];
  const shownKey = useDeferredValue(focused?.key);
  const shown = state.routes.find(({ key }) => key === shownKey) ?? focused;
  // The browser's history reads the pages of a stack that mounts again only at a change after that.
  const noteRestored = useEffectEvent(() => {
    if (Platform.OS === 'web' && shown?.state) navigation.dispatch((tabs) => CommonActions.reset({ ...tabs }));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another tab mounts its stack
  useEffect(() => noteRestored(), [shown?.key]);
  if (!focused || !shown) return null;
  return (
    <NavigationContent>
      <View key={shown.key} style={styles.tab}>
        {descriptors[shown.key]?.render()}
      </View>
      <TabBar focused={focused.name} isCovered={coversTabs(getFocusedRouteNameFromRoute(shown))} />
    </NavigationContent>
  );
}

const Tabs: {
  Navigator: typeof OneTab;
  Screen: ComponentType<{ name: string; children: () => ReactElement }>;
} = createNavigatorFactory(OneTab)();

export function BottomTabsStack() {
  const { leaderboard } = useCurrentUser().userSettings ?? {};
  return (
    <Tabs.Navigator>
      <Tabs.Screen name="WorkoutScreens">{() => <WorkoutScreens />}</Tabs.Screen>
      {Object.entries(tabStacks).map(([name, code]) =>
        name === 'Leaderboard' && !leaderboard ? null : (
          <Tabs.Screen key={name} name={name}>
            {() => <LazyScreen code={code} />}
          </Tabs.Screen>
        ),
      )}
    </Tabs.Navigator>
  );
}

const styles = StyleSheet.create({ tab: { flex: 1 } });
