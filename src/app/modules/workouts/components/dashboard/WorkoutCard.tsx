import { Pressable, View } from 'react-native';

import { navigate } from '@/shared/navigation/navigationRef';
import { themed } from '@/shared/theme/Theme';
import type { Day } from '@/shared/types';
import { Card } from '@/shared/ui/Card';
import { Shimmer, ShimmerBar } from '@/shared/ui/Shimmer';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setIsViewingProgramLibrary } from '../../actions';
import { setActiveWorkoutDate } from '../../calendarActions';
import { carouselDay } from '../../chosenDay';
import { WeightRoom } from './WeightRoom';
import { WorkoutCardRow } from './WorkoutCardRow';

const ROWS = 4;

type Props = {
  date: Day;
  title: string;
  /** "Today", "on Wednesday" */
  when: string;
  /** Its load has. */
  hasEnded?: boolean;
};

/** What is to be done on a day. A press opens the day. */
export function WorkoutCard({ date, title, when, hasEnded }: Props) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const day = useAppSelector(carouselDay(date));
  const isLoading = !day && !hasEnded && !offlineOrOfflineModeOn;

  const open = () => {
    dispatch(setIsViewingProgramLibrary(false));
    navigate('Tabs', { screen: 'WorkoutScreens', params: { screen: 'Workouts' } });
    dispatch(setActiveWorkoutDate(date));
  };

  return (
    <Pressable onPress={open} role="button" style={({ pressed }) => pressed && styles.pressed}>
      <Card style={styles.card}>
        <Text fontSize={24} fontWeight="600" numberOfLines={2}>
          {isLoading ? 'Loading Workout' : day && !day.workoutItems?.length ? `No Workout ${when}` : title}
        </Text>
        {isLoading ? <Placeholder /> : null}
        {day?.workoutItems?.length ? (
          <View>
            {day.workoutItems.slice(0, ROWS).map((item, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a row is what stands at its place
              <WorkoutCardRow isFirst={index === 0} item={item} key={index} />
            ))}
          </View>
        ) : null}
        {isLoading || day?.workoutItems?.length ? null : <WeightRoom />}
        {!day && offlineOrOfflineModeOn ? <Text style={styles.notice}>Unavailable while offline</Text> : null}
      </Card>
    </Pressable>
  );
}

const Placeholder = () => {
  const styles = useStyles();
  return (
    <Shimmer>
      {[125, 150, 160, 130].map((width) => (
        <View key={width} style={styles.row}>
          <ShimmerBar height={25} width={25} />
          <ShimmerBar height={25} width={width} />
        </View>
      ))}
    </Shimmer>
  );
};

const useStyles = themed(({ colors }) => ({
  card: { gap: 12, height: 270, overflow: 'hidden', padding: 20 },
  pressed: { opacity: 0.95 },
  row: { alignItems: 'center', flexDirection: 'row', gap: 12, height: 45 },
  notice: { color: colors.lightText[1], textAlign: 'center' },
}));
