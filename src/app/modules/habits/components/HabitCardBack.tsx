import { View } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { formatDay } from '@/shared/time/dates';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';

import { setSelectedHabit } from '../actions';
import type { HabitDay } from '../habitDay';
import type { Habit } from '../types';
import { cadenceOf, shortName } from './HabitCardFront';

const WEEKDAYS = ['MON', 'TUE', 'WED', 'THU', 'FRI', 'SAT', 'SUN'];

/** The back of a card: the days of the week on which the habit was done. */
export function HabitCardBack({ habit, habitDay }: { habit: Habit; habitDay: HabitDay }) {
  const { width } = useFrameSize();
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const { name, category, completionArray, completedCount, goal, currentStreak, cadence, isComplete } = habit;
  const { color } = category;
  const doneOn = completionArray.filter(({ completed }) => completed).map(({ date }) => formatDay(date, 'dddd'));
  return (
    <View style={styles.page}>
      <View style={styles.row}>
        <Text
          fontSize={(name.length > 20 ? 14 : 18) * (width < 360 ? 0.8 : 1)}
          fontWeight="700"
          numberOfLines={1}
          style={styles.name}
        >
          {shortName(name)}
        </Text>
        <Text color={colors.quiet} size="small">
          {cadenceOf(habit)}
        </Text>
        <GlyphIcon color={colors.quiet} name={category.icon} size={24} />
      </View>
      <View accessible aria-label={`Done on ${doneOn.join(', ')}`} role="img" style={styles.week}>
        {completionArray.map(({ date, completed }, place) => (
          <View key={date} style={styles.day}>
            <Text fontSize={9} fontWeight="700">
              {WEEKDAYS[place]}
            </Text>
            <DayMark color={color} isChosen={date === habitDay.day} isDone={completed} />
          </View>
        ))}
      </View>
      <View style={styles.row}>
        <Text color={color} fontSize={40} fontWeight="800">
          {goal ? `${completedCount}/${goal}` : String(currentStreak)}
        </Text>
        {currentStreak > 0 ? <GlyphIcon color={color} name="warmup" size={24} /> : null}
      </View>
      <View style={styles.row}>
        <Text color={color} fontWeight="700" size="caption" style={styles.name}>
          {cadence === 2 ? 'COMPLETED' : 'CURRENT DAILY STREAK'}
        </Text>
        <Pressable
          aria-label={`Undo habit ${name}`}
          onPress={() => dispatch(setSelectedHabit({ habit, habitDay }))}
          style={styles.undo}
          // The back also exists while the card shows its front.
          tabIndex={isComplete ? 0 : -1}
        >
          <Text color={colors.quiet} size="small" style={styles.underlined}>
            Undo habit
          </Text>
          <GlyphIcon color={color} name="undo" size={16} />
        </Pressable>
      </View>
    </View>
  );
}

function DayMark({ color, isChosen, isDone }: { color: string; isChosen: boolean; isDone: boolean }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const fill = isChosen || isDone ? color : undefined;
  return (
    <View style={[styles.circle, isChosen && styles.chosen, { borderColor: color }]}>
      <View style={[styles.fill, { backgroundColor: fill, opacity: isChosen ? 1 : 0.3 }]} />
      {isDone ? (
        <GlyphIcon color={isChosen ? '#ffffff' : colors.text} name="checkmark" size={isChosen ? 22 : 18} />
      ) : null}
    </View>
  );
}

const useStyles = themed(() => ({
  page: { flex: 1, justifyContent: 'space-between', paddingHorizontal: 16, paddingTop: 14 },
  row: { alignItems: 'center', flexDirection: 'row', gap: 10 },
  name: { flex: 1 },
  week: { flexDirection: 'row', justifyContent: 'space-between' },
  day: { alignItems: 'center', gap: 6, height: 64 },
  circle: {
    alignItems: 'center',
    borderRadius: radius.round,
    borderWidth: 2,
    height: 34,
    justifyContent: 'center',
    overflow: 'hidden',
    width: 34,
  },
  chosen: { height: 44, marginTop: -2, width: 44 },
  fill: { bottom: 0, left: 0, position: 'absolute', right: 0, top: 0 },
  undo: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  underlined: { textDecorationLine: 'underline' },
}));
