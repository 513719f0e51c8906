import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { ScrollView } from 'react-native';

import { submitLogout } from '@/modules/auth';
import { openSupportModal } from '@/shared/support/actions';
import { themed } from '@/shared/theme/Theme';
import { Avatar } from '@/shared/ui/Avatar';
import { Button } from '@/shared/ui/Button';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';
import { useAppDispatch, useSignedInUser } from '@/store/hooks';

const Stack = createNativeStackNavigator();

/** What a signed-in user sees. */
export const MainStack = () => (
  <Stack.Navigator screenOptions={{ headerShown: false }}>
    <Stack.Screen name="Tabs" component={HomeScreen} />
  </Stack.Navigator>
);

function HomeScreen() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const user = useSignedInUser();
  if (!user) return null;
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Avatar source={{ uri: user.pic }} data={{ ...user, ...user.userSkin }} size={96} border />
      <TitleText fontSize={28} fontWeight="800">{`${user.first} ${user.last}`}</TitleText>
      <Text style={styles.organisation}>{user.organizationName}</Text>
      <Button label="Contact Support" onPress={() => dispatch(openSupportModal('User Settings'))} />
      <Button label="Sign out" look="plain" onPress={() => dispatch(submitLogout())} />
    </ScrollView>
  );
}

const useStyles = themed(({ colors }) => ({
  page: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: 16,
    backgroundColor: colors.background[0],
  },
  organisation: { marginBottom: 24, color: colors.lightText[1] },
}));
