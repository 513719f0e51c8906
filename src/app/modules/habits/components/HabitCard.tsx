import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { holdKeys } from '@/modules/habits/components/holdKeys';
import { useTellAbout } from '@/shared/feedback/useTellAbout';
import { radius, raised } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { Pressable } from '@/shared/ui/Pressable';
import { useAppDispatch } from '@/store/hooks';

import type { HabitDay } from '../habitDay';
import { completeHabit } from '../operations';
import type { Habit } from '../types';
import { HabitCardBack } from './HabitCardBack';
import { HabitCardFront } from './HabitCardFront';
import { FLIP, toNewPlace } from './toNewPlace';
import { useHold } from './useHold';

const BACK_HEIGHT = 260;

type Props = {
  habit: Habit;
  habitDay: HabitDay;
  /** Called when the thumb comes to the card, and when it leaves. */
  onHeld: (isHeld: boolean) => void;
  /** The card can't be done now. */
  isLocked?: boolean;
  /** A press on its back. Screen readers and keyboards have a button for the same. */
  onTap?: () => void;
};

/** Its height moves by itself, and not with the card's place: that would squeeze the content. */
const growing = { transitionDuration: FLIP, transitionProperty: 'height' as const };

const frontHeight = ({ hasReachedGoal }: Habit) => (hasReachedGoal ? 148 : 115);

/** A habit card. Holding it marks the habit as done, and turns it: the back shows the week. */
export function HabitCard({ habit, habitDay, onHeld, isLocked = false, onTap }: Props) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { isComplete, name, category } = habit;
  const tell = useTellAbout(name);
  const complete = async () => {
    const outcome = await dispatch(completeHabit(habitDay, habit));
    if (outcome.status === 'failed') tell(outcome.text);
  };
  const { progress, touches } = useHold(complete, onHeld);

  const turn = useSharedValue(isComplete ? 1 : 0);
  useEffect(() => turn.set(withTiming(isComplete ? 1 : 0, { duration: FLIP })), [isComplete, turn]);
  const face = (isBack: boolean) => () => {
    'worklet';
    const at = turn.get();
    return {
      opacity: isBack === at >= 0.5 ? 1 : 0,
      transform: [{ perspective: 1200 }, { rotateY: `${180 * at + (isBack ? 180 : 0)}deg` }],
    };
  };
  const front = useAnimatedStyle(face(false));
  const back = useAnimatedStyle(face(true));
  const fill = useAnimatedStyle(() => ({ width: `${100 * progress.get()}%` }));

  return (
    <Animated.View layout={toNewPlace}>
      <Animated.View style={[growing, { height: isComplete ? BACK_HEIGHT : frontHeight(habit) }]}>
        <Animated.View aria-hidden={isComplete} style={[styles.face, front, isComplete && styles.locked]}>
          <View style={[styles.band, { backgroundColor: category.color }]} />
          <Pressable
            {...holdKeys(complete)}
            {...touches}
            aria-label={`${name}. Hold to complete`}
            isDisabled={isComplete}
            isStill
            style={[styles.front, isLocked && styles.locked]}
          >
            <Animated.View style={[styles.fill, fill, { backgroundColor: category.color }]} />
            <HabitCardFront habit={habit} />
          </Pressable>
        </Animated.View>
        <Animated.View aria-hidden={!isComplete} style={[styles.face, back, !isComplete && styles.locked]}>
          <View style={[styles.band, { backgroundColor: category.color }]} />
          <Pressable accessible={false} isStill onPress={onTap} role="none" style={styles.back} tabIndex={-1}>
            <HabitCardBack habit={habit} habitDay={habitDay} />
          </Pressable>
        </Animated.View>
      </Animated.View>
    </Animated.View>
  );
}

const card = { borderRadius: radius.control + 6, flex: 1, marginLeft: 6, overflow: 'hidden' } as const;

const useStyles = themed(({ colors }) => ({
  face: { ...StyleSheet.absoluteFill, backfaceVisibility: 'hidden' },
  band: { borderRadius: card.borderRadius, bottom: 0, left: 0, opacity: 0.5, position: 'absolute', top: 0, width: 60 },
  front: {
    ...raised,
    ...card,
    backgroundColor: colors.card,
    justifyContent: 'flex-start',
    userSelect: 'none',
  },
  locked: { pointerEvents: 'none' },
  back: { ...raised, ...card, backgroundColor: colors.card },
  fill: { bottom: 0, left: 0, opacity: 0.3, position: 'absolute', top: 0 },
}));
