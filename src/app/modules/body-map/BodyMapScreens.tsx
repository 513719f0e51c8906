import { createStackNavigator } from '@react-navigation/stack';

import { fromTop } from '@/shared/navigation/cards';
import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';
import { stackOptions } from '@/shared/navigation/StackHeader';
import { plainPage } from '@/shared/ui/PlainPage';

const BodyMapScreen = plainPage('Body Map');
const Tutorial = plainPage('Body Map', 'own');
const SelectAthlete = plainPage('Select an athlete');

const Stack = createStackNavigator();

/** The body map, its tutorial and a coach's choice of an athlete. */
export const BodyMapScreens = () => (
  <Stack.Navigator
    screenOptions={({ navigation }) => ({
      ...stackOptions,
      animation: 'slide_from_right',
      title: '',
      headerLeft: () => <HeaderLeftMenu navigation={navigation} />,
    })}
  >
    <Stack.Screen name="BodyMapScreen" component={BodyMapScreen} options={fromTop} />
    <Stack.Screen name="Tutorial" component={Tutorial} options={{ headerShown: false }} />
    <Stack.Screen name="SelectAthlete" component={SelectAthlete} />
  </Stack.Navigator>
);
