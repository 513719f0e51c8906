import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { checkFirstTimeVisit } from '@/shared/checkFirstTimeVisit';
import { Guarded } from '@/shared/errors/Guarded';
import { openPage } from '@/shared/navigation/openPage';
import { radius, raised } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { Card } from '@/shared/ui/Card';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';

import { type HabitDay, questionOf, useHabitDay } from '../habitDay';
import { useHabits } from '../useHabits';
import { ComingHabits } from './ComingHabits';
import { HabitCard } from './HabitCard';

const openHabits = async () =>
  openPage((await checkFirstTimeVisit('HabitScreen')) ? 'HabitOnboardingOne' : 'HabitScreen');

/** Today's habits on the dashboard: a pile that a press spreads out. */
export function HabitStack() {
  const styles = useStyles();
  const habitDay = useHabitDay();
  return (
    <View style={styles.box}>
      <Pile key={questionOf(habitDay)} habitDay={habitDay} />
      <Pressable onPress={() => void openHabits()} style={styles.open}>
        <Text color="white" fontWeight="700">
          Habit Tracking
        </Text>
        <GlyphIcon color="white" name="right-arrow" size={14} />
      </Pressable>
    </View>
  );
}

function Pile({ habitDay }: { habitDay: HabitDay }) {
  const styles = useStyles();
  const { data, hasFailed, reload, setHeld } = useHabits(habitDay);
  const [isSpread, setSpread] = useState(false);
  if (!data) {
    return hasFailed ? (
      <NotLoaded onRetry={reload} text="Your habits could not be loaded." />
    ) : (
      <ComingHabits count={1} />
    );
  }
  if (!data.length) return <Nothing />;
  const isAlone = data.length === 1;
  const isPile = !isAlone && !isSpread;
  const isFirstDone = data[0]?.isComplete;
  const toggle = () => setSpread(!isSpread);
  const showAll = `Show all ${data.length} habits`;
  return (
    <View>
      {isSpread ? (
        <Pressable onPress={toggle} style={styles.close}>
          <Text fontWeight="700" size="small">
            Close
          </Text>
        </Pressable>
      ) : null}
      <View style={styles.cards}>
        {isPile ? <View style={[styles.under, styles.lowest]} /> : null}
        {isPile ? <View style={styles.under} /> : null}
        {data.slice(0, isPile ? 1 : undefined).map((habit, place) => (
          <Guarded key={habit.id}>
            <HabitCard
              habit={habit}
              habitDay={habitDay}
              isLocked={isPile}
              onHeld={setHeld}
              onTap={place === 0 && !isAlone ? toggle : undefined}
            />
            {isPile && !isFirstDone ? (
              <Pressable aria-label={showAll} onPress={toggle} style={StyleSheet.absoluteFill} />
            ) : null}
          </Guarded>
        ))}
      </View>
      {isPile && isFirstDone ? (
        <Pressable onPress={toggle} style={styles.all}>
          <Text fontWeight="700" size="small">
            {showAll}
          </Text>
        </Pressable>
      ) : null}
    </View>
  );
}

function Nothing() {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <Card style={styles.nothing}>
      <View style={[styles.disc, { backgroundColor: colors.green }]}>
        <GlyphIcon color="white" name="checkmark" size={20} />
      </View>
      <Text fontWeight="600">No Habits Have Been Assigned</Text>
    </Card>
  );
}

const useStyles = themed(({ colors }) => ({
  box: { gap: 24 },
  close: { alignSelf: 'flex-end', paddingHorizontal: 12 },
  all: { alignItems: 'center', marginTop: 16 },
  open: {
    alignItems: 'center',
    alignSelf: 'center',
    backgroundColor: colors.bar,
    borderRadius: radius.round,
    flexDirection: 'row',
    gap: 10,
    paddingHorizontal: 24,
  },
  cards: { gap: 12 },
  under: {
    ...raised,
    backgroundColor: colors.card,
    borderRadius: radius.control,
    bottom: -8,
    height: 40,
    left: '5%',
    position: 'absolute',
    right: '5%',
  },
  lowest: { bottom: -15, left: '10%', right: '10%' },
  nothing: { alignItems: 'center', gap: 12, padding: 24 },
  disc: { alignItems: 'center', borderRadius: radius.round, height: 44, justifyContent: 'center', width: 44 },
}));
