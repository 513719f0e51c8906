import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { checkFirstTimeVisit } from '@/shared/checkFirstTimeVisit';
import { goBackTo } from '@/shared/navigation/openPage';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';

import { DemoBack, DemoFront, demoHabit } from '../components/DemoCard';
import { Introduction } from '../components/Introduction';

/** How a habit is done, and undone. Also the second page of the introduction. */
export function HabitInfo() {
  const [isFirst, setFirst] = useState(false);
  useEffect(() => void checkFirstTimeVisit('HabitScreen').then(setFirst), []);
  // The introduction goes with it.
  const toHabits = () => goBackTo('HabitScreen');
  const back = isFirst ? () => goBackTo('HabitOnboardingOne') : toHabits;
  return (
    <Introduction
      button={isFirst ? 'Get started' : 'Thanks!'}
      cards={
        <View style={styles.cards}>
          <View style={styles.back}>
            <DemoBack />
          </View>
          <View style={styles.front}>
            <DemoFront habit={demoHabit} />
          </View>
        </View>
      }
      hasBack={isFirst}
      onBack={back}
      onNext={toHabits}
      onSwipeLeft={isFirst ? undefined : toHabits}
      onSwipeRight={back}
      page={isFirst ? 1 : undefined}
    >
      <TitleText fontWeight="700">Click the widget in order to complete the habit</TitleText>
      <Text size="small">
        Click the widget to complete the habit for the day or click to undo the action if it was completed by mistake.
      </Text>
      <Text size="small">It's that simple!</Text>
    </Introduction>
  );
}

const styles = StyleSheet.create({
  cards: { flex: 1 },
  front: { left: -30, position: 'absolute', top: 24, width: '85%' },
  back: { bottom: 24, position: 'absolute', right: -30, width: '92%' },
});
