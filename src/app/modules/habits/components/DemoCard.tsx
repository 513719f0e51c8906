import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import Animated from 'react-native-reanimated';

import { useIsInFront } from '@/shared/navigation/useIsInFront';
import { radius, raised } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { addDays } from '@/shared/time/calendarDays';
import { useUserToday } from '@/shared/time/useUserToday';

import type { Habit } from '../types';
import { HabitCardBack } from './HabitCardBack';
import { HabitCardFront } from './HabitCardFront';

const monday = '2024-07-01';

export const demoHabit: Habit = {
  id: 1,
  name: '32 Oz Water',
  cadence: 2,
  frequency: 3,
  category: { color: '#0DCC8A', icon: 'heart-rate' },
  isComplete: false,
  completionArray: Array.from({ length: 7 }, (_, place) => ({ date: addDays(monday, place), completed: false })),
  completedCount: 3,
  goal: 3,
  hasReachedGoal: true,
  currentStreak: 2,
};

const filling = {
  animationDuration: 10_000,
  animationIterationCount: 'infinite' as const,
  animationName: { '0%': { width: '0%' }, '20%': { width: '100%' }, '100%': { width: '0%' } } as const,
  animationTimingFunction: 'ease-in-out' as const,
};

function Frame({ color, height, children }: { color: string; height: number; children: ReactNode }) {
  const styles = useStyles();
  return <View style={[styles.card, { borderLeftColor: `${color}4d`, height }]}>{children}</View>;
}

/** The front of a card that is held by a thumb now and then. */
export function DemoFront({ habit, delay = 0 }: { habit: Habit; delay?: number }) {
  const styles = useStyles();
  const { color } = habit.category;
  return (
    <Frame color={color} height={habit.hasReachedGoal ? 148 : 115}>
      <Animated.View style={[styles.fill, { backgroundColor: color }, filling, { animationDelay: delay }]} />
      <HabitCardFront habit={habit} />
    </Frame>
  );
}

/** The back of a card on which one day after the other is done. */
export function DemoBack() {
  const isInFront = useIsInFront();
  const today = useUserToday();
  const [step, setStep] = useState(0);
  useEffect(() => {
    if (!isInFront) return;
    const timer = setInterval(() => setStep((last) => (last + 1) % 12), 1250);
    return () => clearInterval(timer);
  }, [isInFront]);
  // Up to Sunday, and back.
  const done = step < 7 ? step : 12 - step;
  const completionArray = demoHabit.completionArray.map((day, place) => ({ ...day, completed: place === done }));
  const weekday = (new Date(`${today}T00:00:00Z`).getUTCDay() + 6) % 7;
  return (
    <Frame color={demoHabit.category.color} height={260}>
      <HabitCardBack
        habit={{ ...demoHabit, completionArray }}
        habitDay={{ accountCode: 0, userId: 0, day: addDays(monday, weekday) }}
      />
    </Frame>
  );
}

const useStyles = themed(() => ({
  card: {
    ...raised,
    backgroundColor: '#ffffff',
    borderLeftWidth: 8,
    borderRadius: radius.control + 6,
    overflow: 'hidden',
  },
  fill: { bottom: 0, left: 0, opacity: 0.3, position: 'absolute', top: 0 },
}));
