import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { Guarded } from '@/shared/errors/Guarded';
import { setAthletePickerVisibility } from '@/shared/state/actions';
import { themed } from '@/shared/theme/Theme';
import { addDays } from '@/shared/time/calendarDays';
import { formatDay } from '@/shared/time/dates';
import { useUserToday } from '@/shared/time/useUserToday';
import { Button } from '@/shared/ui/Button';
import { IconButton } from '@/shared/ui/IconButton';
import { ScrollPage } from '@/shared/ui/lists/ScrollPage';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { PageHeaderText } from '@/shared/ui/PageHeaderText';
import { LiveText } from '@/shared/ui/reader/LiveText';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { ComingHabits } from '../components/ComingHabits';
import { HabitCard } from '../components/HabitCard';
import { type HabitDay, questionOf, useHabitDay } from '../habitDay';
import { useHabits } from '../useHabits';

const DAYS_BACK = 7;
/** Presses that follow within this time (ms) count as one. */
const PRESSES = 300;

/** The habits of today and of the week before it. */
export function HabitScreen() {
  const styles = useStyles();
  const { admin } = useCurrentUser();
  const today = useUserToday();
  const [chosen, setChosen] = useState<string>();
  const oldest = addDays(today, -DAYS_BACK);
  const day = chosen && chosen >= oldest && chosen < today ? chosen : today;
  const [step, setStep] = useState<{ days: number }>();
  useEffect(() => {
    if (!step) return;
    const timer = setTimeout(() => {
      setChosen(addDays(day, step.days));
      setStep(undefined);
    }, PRESSES);
    return () => clearTimeout(timer);
  }, [day, step]);
  const habitDay = useHabitDay(day);
  return (
    <View style={styles.page}>
      <View style={styles.head}>
        <PageHeaderText>Habit tracking</PageHeaderText>
        <View style={styles.days}>
          <IconButton
            glyph="left-arrow"
            isDisabled={day === oldest}
            label="Previous day"
            onPress={() => setStep({ days: -1 })}
            size={22}
          />
          <LiveText fontWeight="700">
            {day === today ? 'Today' : day === addDays(today, -1) ? 'Yesterday' : formatDay(day, 'dddd, MMMM D')}
          </LiveText>
          <IconButton
            glyph="right-arrow"
            isDisabled={day === today}
            label="Next day"
            onPress={() => setStep({ days: 1 })}
            size={22}
          />
        </View>
      </View>
      <HabitsOfDay key={questionOf(habitDay)} habitDay={habitDay} isLeft={step !== undefined} />
      {admin ? <AthleteButton /> : null}
    </View>
  );
}

/** Shows no habits of the day before while another day loads. */
function HabitsOfDay({ habitDay, isLeft }: { habitDay: HabitDay; isLeft: boolean }) {
  const styles = useStyles();
  const { data: habits, hasFailed, reload, setHeld } = useHabits(habitDay);
  const data = isLeft ? undefined : habits;
  return (
    <ScrollPage contentContainerStyle={styles.list} onRefresh={reload}>
      {data?.map((habit) => (
        <Guarded key={habit.id}>
          <HabitCard habit={habit} habitDay={habitDay} onHeld={setHeld} />
        </Guarded>
      ))}
      {data?.length === 0 ? <Text style={styles.nothing}>No Habits Have Been Assigned</Text> : null}
      {data ? null : hasFailed && !isLeft ? (
        <NotLoaded onRetry={reload} text="The habits could not be loaded." />
      ) : (
        <ComingHabits count={4} />
      )}
    </ScrollPage>
  );
}

/** Floats above the cards, to choose an athlete. */
function AthleteButton() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const athlete = useAppSelector(({ shared }) => shared.data.sharedAthlete);
  return (
    <Button
      label={athlete ? `${athlete.first} ${athlete.last}` : 'Select an athlete'}
      look="dark"
      onPress={() => dispatch(setAthletePickerVisibility(true))}
      style={styles.athlete}
    />
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.ground, flex: 1 },
  head: { backgroundColor: colors.page },
  days: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 8 },
  list: { gap: 12, paddingBottom: 96, paddingHorizontal: 16, paddingTop: 16 },
  nothing: { color: colors.quiet, marginTop: 48, textAlign: 'center' },
  athlete: { bottom: 20, left: '7.5%', position: 'absolute', width: '85%' },
}));
