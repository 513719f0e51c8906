import {
  createNavigatorFactory,
  getFocusedRouteNameFromRoute,
  TabRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import type { ComponentType, ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { WorkoutScreens } from '@/modules/workouts/WorkoutScreens';
import { feedTab } from '@/shared/navigation/feedTab';
import { LazyScreen } from '@/shared/navigation/LazyScreen';
import { useCurrentUser } from '@/store/hooks';

import { stacks } from './stacks';
import { TabBar } from './TabBar';

const withoutBar = ['WorkoutEntry', 'WorkoutHistory'];

/** The focused tab, over the bar. The others are not there: the library's own tabs keep each one that was opened. */
function OneTab({ children }: { children: ReactNode }) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(TabRouter, {
    backBehavior: 'history',
    children,
    initialRouteName: 'WorkoutScreens',
  });
  const focused = state.routes[state.index];
  if (!focused) return null;
  return (
    <NavigationContent>
      <View key={focused.key} style={styles.tab}>
        {descriptors[focused.key]?.render()}
      </View>
      {withoutBar.includes(getFocusedRouteNameFromRoute(focused) ?? '') ? null : <TabBar focused={focused.name} />}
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
