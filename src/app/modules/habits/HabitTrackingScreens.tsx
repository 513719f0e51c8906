import { createNativeStackNavigator } from '@react-navigation/native-stack';

import { BackButton } from '@/shared/navigation/BackButton';
import { navigate } from '@/shared/navigation/navigationRef';
import { stackOptions } from '@/shared/navigation/StackHeader';
import { IconButton } from '@/shared/ui/IconButton';
import { plainPage } from '@/shared/ui/PlainPage';

const HabitScreen = plainPage('Habit tracking');
const HabitOnboardingOne = plainPage('Habit tracking', 'own');
const HabitInfoScreen = plainPage('Habits', 'own');

const Stack = createNativeStackNavigator();

/** Inside the workouts' stack, which shows no header for it. */
export const HabitTrackingScreens = () => (
  <Stack.Navigator screenOptions={stackOptions}>
    <Stack.Screen
      name="HabitScreen"
      component={HabitScreen}
      options={{
        animation: 'slide_from_bottom',
        title: '',
        headerLeft: () => <BackButton onPress={() => navigate('WorkoutLanding')} />,
        headerRight: () => <IconButton glyph="info" label="About habits" onPress={() => navigate('HabitInfoScreen')} />,
      }}
    />
    <Stack.Screen
      name="HabitOnboardingOne"
      component={HabitOnboardingOne}
      options={{ animation: 'slide_from_bottom', headerShown: false }}
    />
    <Stack.Screen
      name="HabitInfoScreen"
      component={HabitInfoScreen}
      options={{ animation: 'slide_from_right', headerShown: false }}
    />
  </Stack.Navigator>
);
