import { BackButton } from '@/shared/navigation/BackButton';
import { nativeStack } from '@/shared/navigation/nativeStack';
import { goBackTo, openPage } from '@/shared/navigation/openPage';
import { IconButton } from '@/shared/ui/IconButton';

import { HabitInfo } from './screens/HabitInfo';
import { HabitOnboarding } from './screens/HabitOnboarding';
import { HabitScreen } from './screens/HabitScreen';

/** Part of the workouts' stack, which shows no header for it. */
export const HabitTrackingScreens = nativeStack('Tabs/WorkoutScreens/HabitTracking', {
  HabitScreen: {
    component: HabitScreen,
    animation: 'slide_from_bottom',
    headerLeft: () => <BackButton onPress={() => goBackTo('WorkoutLanding')} />,
    headerRight: () => <IconButton glyph="info" label="About habits" onPress={() => openPage('HabitInfoScreen')} />,
  },
  HabitOnboardingOne: {
    component: HabitOnboarding,
    animation: 'slide_from_bottom',
    headerShown: false,
  },
  HabitInfoScreen: { component: HabitInfo, animation: 'slide_from_right', headerShown: false },
});
