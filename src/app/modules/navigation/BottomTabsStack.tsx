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
import { feedTab } from '@/shared/navigation/feedTab';
import { LazyScreen } from '@/shared/navigation/LazyScreen';
import { useCurrentUser } from '@/store/hooks';

import { backBehavior } from './backBehavior';
import { stacks } from './stacks';
import { TabBar } from './TabBar';
import { tabRouter } from './tabRouter';

const withoutBar = ['WorkoutEntry', 'WorkoutHistory'];

/** The focused tab, over the bar. The others are not there: the library's own tabs keep each one that was opened. */
function OneTab({ children }: { children: ReactNode }) {
  const { state, descriptors, navigation, NavigationContent } = useNavigationBuilder(tabRouter, {
    backBehavior,
    children,
    initialRouteName: 'WorkoutScreens',
  });
  // The bar answers at once; the page before stays until the next one is drawn.
  const focused = state.routes[state.index];
  const shownKey = useDeferredValue(focused?.key);
  const shown = state.routes.find(({ key }) => key === shownKey) ?? focused;
  // A browser's history reads the pages of a stack that comes back only at a change after it has mounted.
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
      {withoutBar.includes(getFocusedRouteNameFromRoute(shown) ?? '') ? null : <TabBar focused={focused.name} />}
    </NavigationContent>
  );
}

const Tabs: {
  Navigator: typeof OneTab;
  Screen: ComponentType<{ name: string; children: () => ReactElement }>;
} = createNavigatorFactory(OneTab)();

export function BottomTabsStack() {
  const user = useCurrentUser();
  return (
    <Tabs.Navigator>
      <Tabs.Screen name={feedTab(user)}>{() => <LazyScreen code={stacks.feed} />}</Tabs.Screen>
      <Tabs.Screen name={user.userSettings?.leaderboard ? 'Leaderboard' : 'Maxes & PRs'}>
        {() => <LazyScreen code={stacks.leaderboard} />}
      </Tabs.Screen>
      <Tabs.Screen name="WorkoutScreens">{() => <WorkoutScreens />}</Tabs.Screen>
      <Tabs.Screen name="ProgramLibraryScreens">{() => <LazyScreen code={stacks.programLibrary} />}</Tabs.Screen>
      <Tabs.Screen name="MessagingScreens">{() => <LazyScreen code={stacks.messaging} />}</Tabs.Screen>
      <Tabs.Screen name="ProfileScreens">{() => <LazyScreen code={stacks.profile} />}</Tabs.Screen>
    </Tabs.Navigator>
  );
}

const styles = StyleSheet.create({ tab: { flex: 1 } });
