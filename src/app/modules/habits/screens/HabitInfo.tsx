import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';

import { checkFirstTimeVisit } from '@/shared/checkFirstTimeVisit';
import { goBackTo } from '@/shared/navigation/openPage';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';

import { DemoBack, DemoFront, demoHabit } from '../components/DemoCard';
import { Introduction } from '../components/Introduction';

/** Explains how a habit is done and undone. Also the second page of the introduction. */
export function HabitInfo() {
  useOwnSwipe();
  const [isFirst, setFirst] = useState(false);
  useEffect(() => void checkFirstTimeVisit('HabitScreen').then(setFirst), []);
  const toHabits = () => {
    // If the introduction lies below this page, it closes, too.
    goBackTo('HabitOnboardingOne');
    goBackTo('HabitScreen');
  };
  const back = isFirst ? () => goBackTo('HabitOnboardingOne') : toHabits;
  return (
    <Introduction
      button={isFirst ? 'Get started' : 'Thanks!'}
      cards={
        <>
          <Animated.View style={[styles.back, drifting(-10, 20_000)]}>
            <DemoBack />
          </Animated.View>
          <Animated.View style={[styles.front, drifting(10, 16_000)]}>
            <DemoFront habit={demoHabit} />
          </Animated.View>
        </>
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

/** On iOS the swipe from the edge would close all habit pages at once, as the stack around counts them as one page. */
function useOwnSwipe() {
  const around = useNavigation().getParent();
  useEffect(() => {
    around?.setOptions({ gestureEnabled: false });
    return () => around?.setOptions({ gestureEnabled: undefined });
  }, [around]);
}

const at = (translateX: number) => ({ transform: [{ translateX }] });
const drifting = (way: number, duration: number) => ({
  animationDuration: duration,
  animationIterationCount: 'infinite' as const,
  animationName: { '0%': at(0), '50%': at(way), '100%': at(0) },
  animationTimingFunction: 'ease-in-out' as const,
});

const styles = StyleSheet.create({
  front: { left: -30, position: 'absolute', top: 16, width: '85%' },
  back: { position: 'absolute', right: -30, top: 180, width: '92%' },
});
