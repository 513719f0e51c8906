import { View } from 'react-native';

import { phone } from '@/platform/phone';
import { FeatureFlag } from '@/shared/flags/FeatureFlag';
import { useLoaded } from '@/shared/loading/useLoaded';
import { raised } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import type { Day } from '@/shared/types';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { healthOf, isCurrentDeviceConnected } from '../health';
import { openWearables } from '../openWearables';
import { getMeExertionScore } from '../operations';
import { scorePath } from '../paths';
import { ScoreBadge } from './ScoreBadge';

/** The exertion score above a day's workouts, for athletes with an iPhone. */
export function ExertionBadge({ date }: { date: Day }) {
  const { admin } = useCurrentUser();
  const isConnected = useAppSelector(isCurrentDeviceConnected);
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  if (phone !== 'ios' || admin || !isConnected || offlineOrOfflineModeOn) return null;
  return (
    <FeatureFlag flagKey="wearables">
      <Badge date={date} />
    </FeatureFlag>
  );
}

function Badge({ date }: { date: Day }) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { data, hasFailed } = useLoaded(
    (state) => healthOf(state).data.exertionScore,
    scorePath(date),
    getMeExertionScore,
  );
  return (
    <Pressable onPress={() => dispatch(openWearables())} style={styles.place}>
      <View style={styles.score}>
        <ScoreBadge exertionProgress={data?.score} isLoading={!data && !hasFailed} />
      </View>
      <View style={styles.row}>
        <Text fontWeight="600" size="caption">
          Exertion
        </Text>
        <GlyphIcon name="question-mark-circle" size={12} />
      </View>
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  place: { alignItems: 'center', bottom: 200, position: 'absolute', right: 8 },
  score: { borderRadius: 40, ...raised },
  row: {
    alignItems: 'center',
    backgroundColor: colors.card,
    borderRadius: 12,
    flexDirection: 'row',
    gap: 4,
    marginTop: -8,
    paddingHorizontal: 8,
    paddingVertical: 2,
  },
}));
