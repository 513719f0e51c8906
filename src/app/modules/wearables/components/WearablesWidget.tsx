import { StyleSheet, View } from 'react-native';

import { phone } from '@/platform/phone';
import { HELD_READY, useLoaded } from '@/shared/loading/useLoaded';
import { formatTime } from '@/shared/time/dates';
import { useClock } from '@/shared/time/useClock';
import { useUserToday } from '@/shared/time/useUserToday';
import { AfterFirstScreen } from '@/shared/ui/AfterFirstScreen';
import { Card } from '@/shared/ui/Card';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { healthOf, isConnectionLoading, isCurrentDeviceConnected } from '../health';
import { openWearables } from '../openWearables';
import { getAllDeviceConnectionsForUser, getMeTodayExertionScore } from '../operations';
import { CONNECTIONS } from '../paths';
import { useSyncWhenShown } from '../useSyncWhenShown';
import { ScoreBadge } from './ScoreBadge';

/** Today's exertion score on the dashboard. A press opens all health data. */
export function WearablesWidget() {
  const dispatch = useAppDispatch();
  return (
    <Card>
      <Pressable onPress={() => dispatch(openWearables())} style={styles.row}>
        <View style={styles.score}>
          <AfterFirstScreen>
            <Score />
          </AfterFirstScreen>
        </View>
        <View style={styles.texts}>
          <Text size="title" fontWeight="700">
            Exertion Score
          </Text>
          <AfterFirstScreen placeholder={<Text> </Text>}>
            <Line />
          </AfterFirstScreen>
        </View>
      </Pressable>
    </Card>
  );
}

function Score() {
  const today = useUserToday();
  const isConnected = useAppSelector(isCurrentDeviceConnected);
  const isAsking = useAppSelector(isConnectionLoading);
  const { data, hasFailed: isUnknown } = useLoaded(
    (state) => healthOf(state).data.todayExertionScore,
    isConnected ? today : undefined,
    getMeTodayExertionScore,
  );
  useSyncWhenShown({ isMeant: phone === 'ios', delay: SYNC_DELAY });
  const isLoading = isAsking || (isConnected && !data && !isUnknown);
  return <ScoreBadge exertionProgress={data?.score} isLoading={isLoading} />;
}

function Line() {
  const date = useClock(() => formatTime(new Date(), 'MMMM D, YYYY'));
  // The app preloads it. If that has failed, this page tries again.
  const { data: connection, hasFailed } = useLoaded(
    (state) => healthOf(state).data.connection,
    CONNECTIONS,
    getAllDeviceConnectionsForUser,
    HELD_READY,
  );
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  if (connection) return <Text>{connection.isThisPhone ? date : 'Connect Your Wearable!'}</Text>;
  if (connection === null) return <Text>Connect Your Wearable!</Text>;
  if (offlineOrOfflineModeOn) return <Text>Unavailable while offline</Text>;
  return <Text>{hasFailed ? 'It could not be loaded.' : ' '}</Text>;
}

/** Time (ms) for the day's workouts to load first. */
const SYNC_DELAY = 2000;

const styles = StyleSheet.create({
  score: { height: 80, width: 80 },
  row: { alignItems: 'center', flexDirection: 'row', gap: 16, padding: 16 },
  texts: { flex: 1, gap: 4 },
});
