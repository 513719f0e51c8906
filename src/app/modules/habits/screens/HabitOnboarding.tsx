import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { goBackTo, openPage } from '@/shared/navigation/openPage';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';

import { DemoFront, demoHabit } from '../components/DemoCard';
import { Introduction } from '../components/Introduction';

const habits = [
  demoHabit,
  {
    ...demoHabit,
    id: 2,
    name: 'Morning Jog',
    frequency: 5,
    category: { color: '#FF6347', icon: 'muscle' },
    hasReachedGoal: false,
  },
  { ...demoHabit, id: 3, name: 'Read Book', frequency: 7, category: { color: '#FFD700', icon: 'heart-rate' } },
];

const arriving = (place: number) => ({
  animationDelay: 400 * place,
  animationDuration: 1000,
  animationFillMode: 'backwards' as const,
  animationName: { from: { opacity: 0, transform: [{ translateY: 100 }] } },
});

/** The first page for users who are new to habits. */
export function HabitOnboarding() {
  const next = () => openPage('HabitInfoScreen');
  return (
    <Introduction
      button="Continue"
      cards={
        <View style={styles.cards}>
          {habits.map((habit, place) => (
            <Animated.View key={habit.id} style={arriving(place)}>
              <DemoFront delay={1350 + 700 * place} habit={habit} />
            </Animated.View>
          ))}
        </View>
      }
      onBack={() => goBackTo('WorkoutLanding')}
      onNext={next}
      onSwipeLeft={next}
      page={0}
    >
      <TitleText fontWeight="700">New habit tracking!</TitleText>
      <Text size="small">
        By monitoring habits, individuals can improve productivity, reduce stress, and enhance well-being, while also
        encouraging self-reflection and continuous learning.
      </Text>
      <Text size="small">
        In summary, habit tracking empowers individuals to cultivate healthier routines and lead more intentional lives.
      </Text>
    </Introduction>
  );
}

const styles = StyleSheet.create({ cards: { gap: 14, paddingHorizontal: '7.5%' } });
