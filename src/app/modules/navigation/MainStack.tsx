import { createDrawerNavigator, useDrawerStatus } from '@react-navigation/drawer';
import type { NavigationState, PartialState } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { Platform, type ViewStyle } from 'react-native';

import { phone } from '@/platform/phone';
import { Layer } from '@/shared/feedback/Layer';
import { SlidingScreen } from '@/shared/navigation/LazyScreen';
import { MENU_EDGE } from '@/shared/navigation/menuEdge';
import { useTheme } from '@/shared/theme/Theme';
import { useCurrentUser } from '@/store/hooks';

import { BottomTabsStack } from './BottomTabsStack';
import { backBehavior } from './backBehavior';
import { CustomDrawerContent } from './CustomDrawerContent';
import { drawerRouter } from './drawerRouter';
import { MainStackEffects } from './MainStackEffects';
import { menuStacks } from './stacks';

const Drawer = createDrawerNavigator();

/** Phones respect reduced motion by themselves. In browsers the menu would slide all the same. */
const isCalm = Platform.OS === 'web' && window.matchMedia?.('(prefers-reduced-motion: reduce)').matches;
const motion = isCalm ? ({ transition: 'none' } as ViewStyle) : undefined;

/** Whether there is a page beneath the focused one in its stack. */
function hasPageBeneath({ index = 0, routes, type }: NavigationState | PartialState<NavigationState>): boolean {
  const inner = routes[index]?.state;
  return (type === 'stack' && index > 0) || (inner !== undefined && hasPageBeneath(inner));
}

const BeneathMenu = ({ children }: { children: ReactNode }) => (
  <Layer isCovered={useDrawerStatus() === 'open'}>{children}</Layer>
);

/** The signed-in app: the menu, over the tabs and the pages beside them. */
export function MainStack() {
  const { colors } = useTheme();
  const { accountCode } = useCurrentUser();
  return (
    <>
      <MainStackEffects />
      <Drawer.Navigator
        backBehavior={backBehavior}
        drawerContent={(props) => <CustomDrawerContent {...props} />}
        screenLayout={({ children }) => <BeneathMenu>{children}</BeneathMenu>}
        screenOptions={({ navigation }) => ({
          drawerStyle: { backgroundColor: colors.card, overflow: 'hidden', width: '80%', ...motion },
          headerShown: false,
          swipeEdgeWidth: MENU_EDGE,
          // On iOS the same swipe goes back to the page beneath.
          swipeEnabled: phone === 'android' || !hasPageBeneath(navigation.getState()),
        })}
        UNSTABLE_router={drawerRouter}
      >
        {/* Pages of one organisation don't stay open in the next. */}
        <Drawer.Group navigationKey={String(accountCode)}>
          <Drawer.Screen name="Tabs" component={BottomTabsStack} />
          {Object.entries(menuStacks).map(([name, code]) => (
            <Drawer.Screen key={name} name={name}>
              {() => <SlidingScreen code={code} />}
            </Drawer.Screen>
          ))}
        </Drawer.Group>
      </Drawer.Navigator>
    </>
  );
}
