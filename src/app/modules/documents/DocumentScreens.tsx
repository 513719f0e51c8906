import { createNativeStackNavigator } from '@react-navigation/native-stack';

import { BackButton } from '@/shared/navigation/BackButton';
import { navigate } from '@/shared/navigation/navigationRef';
import { stackOptions } from '@/shared/navigation/StackHeader';
import { useFadingTitle } from '@/shared/navigation/useFadingTitle';
import { plainPage } from '@/shared/ui/PlainPage';

const DocumentsScreen = plainPage('Documents and Links');
const FolderDocuments = plainPage('Folder');

const Stack = createNativeStackNavigator();

/** The organisation's documents and links. */
export function DocumentScreens() {
  const fadingTitle = useFadingTitle('DocumentScreens');
  return (
    <Stack.Navigator screenOptions={stackOptions}>
      <Stack.Screen
        name="Documents"
        component={DocumentsScreen}
        options={{
          headerLeft: () => <BackButton onPress={() => navigate('Tabs')} />,
          headerTitle: fadingTitle('Documents'),
        }}
      />
      <Stack.Screen
        name="FolderDocuments"
        component={FolderDocuments}
        options={{ title: 'Documents', headerLeft: () => <BackButton /> }}
      />
    </Stack.Navigator>
  );
}
