import { View } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import type { Day } from '@/shared/types';
import { Button } from '@/shared/ui/Button';
import { Card } from '@/shared/ui/Card';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppSelector } from '@/store/hooks';

import { useOpenDate } from '../calendar/useOpenDate';
import { carouselDay } from '../day/chosenDay';
import type { UserDay } from '../day/userDay';
import type { WorkoutItem } from '../types';
import { LoadingWorkout } from './LoadingCard';
import { WeightRoom } from './WeightRoom';
import { WorkoutCardRow } from './WorkoutCardRow';

const ROWS = 4;

type Props = {
  date: Day;
  title: string;
  /** "Today", "on Wednesday" */
  when: string;
  hasFailed?: boolean;
  onRetry: () => void;
};

/** The workouts of a day. A press opens the day. */
export function WorkoutCard({ date, title, when, hasFailed, onRetry }: Props) {
  const styles = useStyles();
  const openDate = useOpenDate();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const day = useAppSelector(carouselDay(date));
  const canRetry = !day && hasFailed && !offlineOrOfflineModeOn;

  return (
    <View>
      <Pressable onPress={() => openDate(date)}>
        <Card style={[styles.card, canRetry && styles.aboveButton]}>
          {day || hasFailed || offlineOrOfflineModeOn ? (
            <>
              <Text size="heading" fontWeight="600" numberOfLines={2}>
                {day && !day.workoutItems?.length ? `No Workout ${when}` : title}
              </Text>
              {day?.workoutItems?.length ? <Items day={day.loadedFor} items={day.workoutItems} /> : <WeightRoom />}
            </>
          ) : (
            <LoadingWorkout />
          )}
          {!day && offlineOrOfflineModeOn ? <Text style={styles.notice}>Unavailable while offline</Text> : null}
          {canRetry ? <Text style={styles.notice}>This day could not be loaded.</Text> : null}
        </Card>
      </Pressable>
      {canRetry ? <Button label="Try Again" look="plain" onPress={onRetry} style={styles.retry} /> : null}
    </View>
  );
}

const Items = ({ day, items }: { day: UserDay; items: WorkoutItem[] }) => (
  <View>
    {items.slice(0, ROWS).map((item, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a row is what stands at its place
      <WorkoutCardRow day={day} isFirst={index === 0} item={item} key={index} />
    ))}
  </View>
);

const useStyles = themed(({ colors }) => ({
  card: { gap: 12, height: 270, overflow: 'hidden', padding: 20 },
  aboveButton: { paddingBottom: 64 },
  retry: { alignSelf: 'center', bottom: 12, position: 'absolute' },
  notice: { color: colors.quiet, textAlign: 'center' },
}));
