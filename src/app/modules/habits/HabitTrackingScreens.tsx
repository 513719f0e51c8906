import { BackButton } from '@/shared/navigation/BackButton';
import { nativeStack } from '@/shared/navigation/nativeStack';
import { goBackTo, openPage } from '@/shared/navigation/openPage';
import { IconButton } from '@/shared/ui/IconButton';
import { plainPage } from '@/shared/ui/PlainPage';

/** Inside the workouts' stack, which shows no header for it. */
export const HabitTrackingScreens = nativeStack('Tabs/WorkoutScreens/HabitTracking', {
  HabitScreen: {
    component: plainPage('Habit tracking'),
    animation: 'slide_from_bottom',
    headerLeft: () => <BackButton onPress={() => goBackTo('WorkoutLanding')} />,
    headerRight: () => <IconButton glyph="info" label="About habits" onPress={() => openPage('HabitInfoScreen')} />,
  },
  HabitOnboardingOne: {
    component: plainPage('Habit tracking', 'own'),
    animation: 'slide_from_bottom',
    headerShown: false,
  },
  HabitInfoScreen: { component: plainPage('Habits', 'own'), animation: 'slide_from_right', headerShown: false },
});
