import { createNativeStackNavigator } from '@react-navigation/native-stack';

import { BackButton } from '@/shared/navigation/BackButton';
import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';
import { stackOptions } from '@/shared/navigation/StackHeader';
import { useFadingTitle } from '@/shared/navigation/useFadingTitle';
import { plainPage } from '@/shared/ui/PlainPage';

const Maxes = plainPage('Maxes/PRs');
const MaxHistoryWrapper = plainPage('Max History');

const Stack = createNativeStackNavigator();

/** A user's maxes and records, and the history of each. */
export function MaxesScreens() {
  const fadingTitle = useFadingTitle('MaxesScreens');
  return (
    <Stack.Navigator screenOptions={stackOptions}>
      <Stack.Screen
        name="Maxes"
        component={Maxes}
        options={({ navigation }) => ({
          headerLeft: () => <HeaderLeftMenu navigation={navigation} />,
          headerTitle: fadingTitle('Maxes'),
        })}
      />
      <Stack.Screen
        name="MaxHistory"
        component={MaxHistoryWrapper}
        options={({ navigation }) => ({
          title: '',
          headerLeft: () => <BackButton onPress={() => navigation.popTo('Maxes')} />,
        })}
      />
    </Stack.Navigator>
  );
}
