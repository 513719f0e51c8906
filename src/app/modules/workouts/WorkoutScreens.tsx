import { cardStack, fromBottom, fromTop } from '@/shared/navigation/cardStack';
import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';
import { lazyScreen, SlidingScreen, screenCode } from '@/shared/navigation/LazyScreen';
import { usePreparation } from '@/shared/usePreparation';

import { WorkoutLanding } from './dashboard/WorkoutLanding';
import { HeaderTitle } from './day/HeaderTitle';
import { ProgramLibraryButton } from './programs/ProgramLibraryButton';
import { ProgramMenuButton } from './programs/ProgramMenuButton';

const workouts = screenCode(async () => (await import('./day/Workouts')).Workouts);

const Stack = cardStack('Tabs/WorkoutScreens', {
  WorkoutLanding: {
    component: WorkoutLanding,
    ...fromTop,
    headerTransparent: true,
    headerLeft: () => <HeaderLeftMenu isPill />,
  },
  Workouts: {
    component: () => <SlidingScreen code={workouts} />,
    ...fromBottom,
    headerLeft: () => <HeaderLeftMenu />,
    headerTitle: () => <HeaderTitle />,
    headerRight: () => <ProgramMenuButton />,
  },
  WorkoutEntry: {
    component: lazyScreen(async () => (await import('@/modules/workout-entry/screens/WorkoutEntry')).WorkoutEntry),
    ...fromBottom,
    gestureEnabled: false,
    headerShown: false,
  },
  WorkoutHistory: {
    component: lazyScreen(async () => (await import('@/modules/workout-entry/screens/HistoryContent')).HistoryContent),
    ...fromBottom,
  },
  'Workout Calendar': {
    component: lazyScreen(async () => (await import('./calendar/WorkoutCalendar')).WorkoutCalendar),
    ...fromTop,
    headerRight: () => <ProgramLibraryButton />,
  },
  ImportedIntegrations: {
    component: lazyScreen(async () => (await import('./importedData/ImportedIntegrations')).ImportedIntegrations),
    ...fromBottom,
  },
  ImportedDataSelection: {
    component: lazyScreen(async () => (await import('./importedData/ImportedDataSelection')).ImportedDataSelection),
    headerShown: false,
  },
  HabitTracking: {
    component: lazyScreen(async () => (await import('@/modules/habits/HabitTrackingScreens')).HabitTrackingScreens),
    headerShown: false,
  },
});

/** The dashboard, the workouts of a day and what opens from them. */
export function WorkoutScreens() {
  usePreparation(workouts.load);
  return <Stack />;
}
