import { StackActions, useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { ScrollView } from 'react-native';

import { checkFirstTimeVisit } from '@/shared/checkFirstTimeVisit';
import { openPage } from '@/shared/navigation/openPage';
import { useIsInFront } from '@/shared/navigation/useIsInFront';
import { setAthletePickerVisibility } from '@/shared/state/actions';
import { themed, useTheme } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';
import { actingUserId } from '@/store/actingUser';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setFirstTime } from '../actions';

/** Stands in for the body map until a coach has chosen an athlete. */
export function SelectAthlete() {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const isInFront = useIsInFront();
  const navigation = useNavigation();
  const firstTime = useAppSelector(({ bodyMap }) => bodyMap.ui.firstTime);
  const hasAthlete = useAppSelector((state) => actingUserId(state) !== undefined);

  const startTutorial = useEffectEvent(() => {
    dispatch(setFirstTime(true));
    if (isInFront) openPage('Tutorial');
  });
  useEffect(() => void checkFirstTimeVisit('BodyMapScreen').then((isFirst) => isFirst && startTutorial()), []);

  // If the athlete is chosen elsewhere, this page is replaced, but the user stays where he is.
  const isDone = hasAthlete && !firstTime;
  useEffect(() => {
    const target = navigation.getState()?.key;
    if (isDone) navigation.dispatch({ ...StackActions.popTo('BodyMapScreen'), target });
  }, [isDone, navigation]);

  return (
    <ScrollView contentContainerStyle={styles.content} style={styles.page}>
      <GlyphIcon color={colors.hint} name="target" size={150} />
      <Text fontWeight="700" role="heading" size="heading">
        Sorelight
      </Text>
      <Text textAlign="center">
        The Sorelight allows athletes to report pain and soreness in specific areas of their body.
      </Text>
      <Text textAlign="center">Select an athlete to get started.</Text>
      <Button
        glyph="group"
        label="Select an Athlete"
        onPress={() => dispatch(setAthletePickerVisibility(true))}
        style={styles.button}
      />
    </ScrollView>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  content: { alignItems: 'center', flexGrow: 1, gap: 20, justifyContent: 'center', padding: 24 },
  button: { height: 50, width: '90%' },
}));
