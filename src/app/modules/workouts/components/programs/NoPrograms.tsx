import { Pressable, View } from 'react-native';

import { navigate } from '@/shared/navigation/navigationRef';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { setIsViewingProgramLibrary } from '../../actions';

/** In place of the programs of one who has none: what they would be, and the way back to the calendar. */
export function NoPrograms() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { admin } = useCurrentUser();
  const athlete = useAppSelector(({ shared }) => shared.data.sharedAthlete);
  const openWorkouts = () => {
    dispatch(setIsViewingProgramLibrary(false));
    navigate('Tabs', { screen: 'WorkoutScreens', params: { screen: 'Workouts' } });
  };
  return (
    <View style={styles.box}>
      <Text style={styles.text}>
        Program Library allows athletes to access programs and complete them at their own pace.
      </Text>
      <Text style={styles.text}>
        {admin && athlete
          ? `${athlete.first} ${athlete.last} does not currently have access to any Programs.`
          : 'You do not currently have access to any Programs.'}
      </Text>
      <Pressable
        onPress={openWorkouts}
        role="button"
        style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      >
        <GlyphIcon color="white" name="calendar" size={30} />
        <Text color="white" fontWeight="600">
          View Scheduled Workouts
        </Text>
      </Pressable>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  box: { alignItems: 'center', gap: 16, paddingHorizontal: 16, paddingTop: 32 },
  text: { color: colors.lightText[0], fontSize: 19, textAlign: 'center' },
  button: {
    alignItems: 'center',
    backgroundColor: '#2F6FDE',
    borderRadius: 28,
    flexDirection: 'row',
    gap: 12,
    height: 56,
    marginTop: 16,
    outlineColor: colors.focus[0],
    paddingHorizontal: 24,
  },
  pressed: { opacity: 0.7 },
}));
