import { createStackNavigator } from '@react-navigation/stack';
import { useEffect } from 'react';

import { HabitTrackingScreens } from '@/modules/habits';
import { BackButton } from '@/shared/navigation/BackButton';
import { fromBottom, fromTop } from '@/shared/navigation/cards';
import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';
import { LazyScreen, screenCode } from '@/shared/navigation/LazyScreen';
import { stackOptions } from '@/shared/navigation/StackHeader';

import { HeaderTitle } from './HeaderTitle';
import { ProgramLibraryButton } from './ProgramLibraryButton';
import { ProgramMenuButton } from './ProgramMenuButton';
import { WorkoutLanding } from './screens/WorkoutLanding';

const workoutEntry = screenCode(async () => (await import('@/modules/workout-entry')).WorkoutEntry);
const WorkoutEntry = () => <LazyScreen code={workoutEntry} />;
const historyContent = screenCode(async () => (await import('@/modules/workout-entry')).HistoryContent);
const HistoryContent = () => <LazyScreen code={historyContent} />;

const workouts = screenCode(async () => (await import('./screens/Workouts')).Workouts);
const Workouts = () => <LazyScreen code={workouts} />;
const workoutCalendar = screenCode(async () => (await import('./screens/WorkoutCalendar')).WorkoutCalendar);
const WorkoutCalendar = () => <LazyScreen code={workoutCalendar} />;

const importedIntegrations = screenCode(
  async () => (await import('./screens/ImportedIntegrations')).ImportedIntegrations,
);
const ImportedIntegrations = () => <LazyScreen code={importedIntegrations} />;
const importedDataSelection = screenCode(
  async () => (await import('./screens/ImportedDataSelection')).ImportedDataSelection,
);
const ImportedDataSelection = () => <LazyScreen code={importedDataSelection} />;

const Stack = createStackNavigator();

/** The dashboard, the workouts of a day and what opens from them. */
export function WorkoutScreens() {
  // In good time: the day opens at once, and in a browser that has lost its network.
  useEffect(() => {
    const timer = setTimeout(workouts.load, 1000);
    return () => clearTimeout(timer);
  }, []);
  return (
    <Stack.Navigator
      initialRouteName="WorkoutLanding"
      screenOptions={{ ...stackOptions, title: '', headerLeft: () => <BackButton /> }}
    >
      <Stack.Screen
        name="WorkoutEntry"
        component={WorkoutEntry}
        options={{ ...fromBottom, gestureEnabled: false, headerShown: false }}
      />
      <Stack.Screen
        name="Workouts"
        component={Workouts}
        options={({ navigation }) => ({
          ...fromBottom,
          headerLeft: () => <HeaderLeftMenu navigation={navigation} />,
          headerTitle: () => <HeaderTitle />,
          headerRight: () => <ProgramMenuButton />,
        })}
      />
      <Stack.Screen
        name="Workout Calendar"
        component={WorkoutCalendar}
        options={{ ...fromTop, headerRight: () => <ProgramLibraryButton /> }}
      />
      <Stack.Screen
        name="WorkoutLanding"
        component={WorkoutLanding}
        options={({ navigation }) => ({
          ...fromTop,
          headerTransparent: true,
          headerLeft: () => <HeaderLeftMenu navigation={navigation} isPill />,
        })}
      />
      <Stack.Screen
        name="WorkoutHistory"
        component={HistoryContent}
        // Without the tab bar, a browser's card would grow with the list.
        options={{ ...fromBottom, cardStyle: { flex: 1 } }}
      />
      <Stack.Screen name="ImportedIntegrations" component={ImportedIntegrations} options={fromBottom} />
      <Stack.Screen name="ImportedDataSelection" component={ImportedDataSelection} options={{ headerShown: false }} />
      <Stack.Screen name="HabitTracking" component={HabitTrackingScreens} options={{ headerShown: false }} />
    </Stack.Navigator>
  );
}
