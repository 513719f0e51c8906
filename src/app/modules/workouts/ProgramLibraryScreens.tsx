import { createStackNavigator } from '@react-navigation/stack';

import { BackButton } from '@/shared/navigation/BackButton';
import { fromTop } from '@/shared/navigation/cards';
import { navigate } from '@/shared/navigation/navigationRef';
import { stackOptions } from '@/shared/navigation/StackHeader';

import { useAppDispatch } from '@/store/hooks';
import { leaveProgramLibrary } from './programs/programChoices';
import { ProgramDay } from './screens/ProgramDay';
import { ProgramLibrary } from './screens/ProgramLibrary';
import { ProgramSessions } from './screens/ProgramSessions';

const Stack = createStackNavigator();

function ToWorkouts() {
  const dispatch = useAppDispatch();
  const open = () => {
    dispatch(leaveProgramLibrary());
    navigate('Tabs', { screen: 'WorkoutScreens', params: { screen: 'Workouts' } });
  };
  return <BackButton onPress={open} />;
}

/** The programs, the weeks of one and the days of a week. */
export const ProgramLibraryScreens = () => (
  <Stack.Navigator screenOptions={{ ...stackOptions, animation: 'slide_from_right' }}>
    <Stack.Screen
      name="ProgramLibrary"
      component={ProgramLibrary}
      options={{
        ...fromTop,
        title: '',
        headerLeft: () => <ToWorkouts />,
      }}
    />
    <Stack.Screen name="ProgramSessions" component={ProgramSessions} options={{ headerShown: false }} />
    <Stack.Screen name="ProgramDay" component={ProgramDay} options={{ headerShown: false }} />
  </Stack.Navigator>
);
