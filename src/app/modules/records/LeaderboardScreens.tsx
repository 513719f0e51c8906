import { createNativeStackNavigator } from '@react-navigation/native-stack';

import { BackButton } from '@/shared/navigation/BackButton';
import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';
import { stackOptions } from '@/shared/navigation/StackHeader';
import { useFadingTitle } from '@/shared/navigation/useFadingTitle';
import { plainPage } from '@/shared/ui/PlainPage';

import { LeaderboardHeaderButtons } from './LeaderboardHeaderButtons';

const Leaderboard = plainPage('Leaderboard');
const SelectExerciseScreen = plainPage('Select an Exercise');

const Stack = createNativeStackNavigator();

/** The ranking of one exercise, and the choice of it. */
export function LeaderboardScreens() {
  const fadingTitle = useFadingTitle('LeaderboardScreens');
  return (
    <Stack.Navigator screenOptions={stackOptions}>
      <Stack.Screen
        name="LeaderBoard"
        component={Leaderboard}
        options={({ navigation }) => ({
          headerLeft: () => <HeaderLeftMenu navigation={navigation} />,
          headerTitle: fadingTitle('Leaderboard'),
          headerRight: () => <LeaderboardHeaderButtons />,
        })}
      />
      <Stack.Screen
        name="Exercises"
        component={SelectExerciseScreen}
        options={{ animation: 'slide_from_bottom', headerLeft: () => <BackButton /> }}
      />
    </Stack.Navigator>
  );
}
