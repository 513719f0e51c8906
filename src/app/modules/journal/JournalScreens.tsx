import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Keyboard } from 'react-native';

import { BackButton } from '@/shared/navigation/BackButton';
import { CloseButton } from '@/shared/navigation/CloseButton';
import { navigate } from '@/shared/navigation/navigationRef';
import { stackOptions } from '@/shared/navigation/StackHeader';
import { useFadingTitle } from '@/shared/navigation/useFadingTitle';
import { plainPage } from '@/shared/ui/PlainPage';
import { useAppDispatch } from '@/store/hooks';

import { setSingleJournalEntry } from './actions';

const Journal = plainPage('Journal');
const SingleJournalEntryScreen = plainPage('Journal Entry');
const EditCommentScreen = plainPage('Edit Comment');

const Stack = createNativeStackNavigator();

/** The journal, one entry with its comments, and the editor of a comment. */
export function JournalScreens() {
  const dispatch = useAppDispatch();
  const fadingTitle = useFadingTitle('JournalScreens');
  return (
    <Stack.Navigator screenOptions={{ ...stackOptions, title: '' }}>
      <Stack.Screen
        name="Journal"
        component={Journal}
        options={{
          headerLeft: () => <BackButton onPress={() => navigate('Tabs')} />,
          headerTitle: fadingTitle('Journal'),
        }}
      />
      <Stack.Screen
        name="SingleJournalEntryScreen"
        component={SingleJournalEntryScreen}
        options={({ navigation }) => ({
          headerLeft: () => (
            <BackButton
              onPress={() => {
                navigation.popTo('Journal');
                dispatch(setSingleJournalEntry({}));
              }}
            />
          ),
        })}
      />
      <Stack.Screen
        name="EditJournalEntryCommentScreen"
        component={EditCommentScreen}
        options={({ navigation }) => ({
          animation: 'slide_from_bottom',
          headerLeft: () => (
            <CloseButton
              onPress={() => {
                navigation.popTo('SingleJournalEntryScreen');
                Keyboard.dismiss();
              }}
            />
          ),
        })}
      />
    </Stack.Navigator>
  );
}
