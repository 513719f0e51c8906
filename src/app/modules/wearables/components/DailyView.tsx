import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { View } from 'react-native';

import { phone } from '@/platform/phone';
import { useFlag } from '@/shared/flags/useFlag';
import { useLoaded } from '@/shared/loading/useLoaded';
import { openPage } from '@/shared/navigation/openPage';
import { useIsShown } from '@/shared/navigation/useIsShown';
import { setEmbeddedUrl } from '@/shared/state/actions';
import { themed } from '@/shared/theme/Theme';
import { today } from '@/shared/time/dates';
import { useClock } from '@/shared/time/useClock';
import { useUserToday } from '@/shared/time/useUserToday';
import type { Day } from '@/shared/types';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { hasFailed } from '@/store/loaded';

import { setIsIntensityBottomSheetOpen } from '../actions';
import { displayDay } from '../displayDay';
import { healthActions, healthApp, healthConnection, healthOf, isConnectionLoading } from '../health';
import { getAllDeviceConnectionsForUser, getMeExertionScore, getMeMetricResultsSummary } from '../operations';
import { CONNECTIONS, scorePath, summaryPath } from '../paths';
import type { DisplayDay } from '../types';
import { useSyncWhenShown } from '../useSyncWhenShown';
import { POLL } from '../useWearablesBackground';
import { DayNavigator } from './DayNavigator';
import { FitnessScore } from './FitnessScore';
import { GradientButton } from './GradientButton';
import { MetricCards } from './MetricCards';

/** One day: its exertion score, and what the phone has measured. */
export function DailyView() {
  const day = useDisplayDay();
  useSyncWhenShown();
  return day ? <ShownDay day={day} /> : null;
}

/** The day that shows: today at first, and again when the user comes back on another day. */
function useDisplayDay(): DisplayDay | null {
  const dispatch = useAppDispatch();
  const now = useUserToday();
  const isShown = useIsShown();
  const day = useAppSelector((state) => healthOf(state).data.wearableDataDisplayDate);
  const [openedOn, setOpenedOn] = useState<Day>();
  const open = useEffectEvent(() => {
    if (openedOn === now) return;
    dispatch(healthActions.setDisplayDate(displayDay(now)));
    setOpenedOn(now);
  });
  // Before anything is drawn or loaded for the day of an earlier visit.
  useLayoutEffect(() => {
    if (isShown) open();
  }, [isShown]);
  return openedOn ? day : null;
}

function ShownDay({ day }: { day: DisplayDay }) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const connection = useAppSelector(healthConnection);
  const isUnknown = useAppSelector((state) => hasFailed(healthOf(state).data.connection, CONNECTIONS));
  const isAsking = useAppSelector(isConnectionLoading);
  const isConnected = Boolean(connection?.isThisPhone);
  const ask = (path: (day: Day) => string) => (isConnected ? path(day.stringFormat) : undefined);
  const summary = useLoaded(
    (state) => healthOf(state).data.metricsResultsSummary,
    ask(summaryPath),
    getMeMetricResultsSummary,
  );
  const score = useLoaded((state) => healthOf(state).data.exertionScore, ask(scorePath), getMeExertionScore);

  const isShown = useIsShown();
  const hasPoll = useFlag('ios-background-wearable-sync') && phone === 'ios';
  const isToday = useClock(today) === day.stringFormat;
  const poll = useEffectEvent(() => {
    void dispatch(getMeMetricResultsSummary(summaryPath(day.stringFormat)));
    void dispatch(getMeExertionScore(scorePath(day.stringFormat)));
  });
  const isPolled = hasPoll && isConnected && isToday && isShown;
  useEffect(() => {
    if (!isPolled) return;
    const timer = setInterval(() => poll(), POLL);
    return () => clearInterval(timer);
  }, [isPolled]);

  const cards = () => {
    if (connection === undefined) {
      const reload = () => void dispatch(getAllDeviceConnectionsForUser());
      if (isUnknown) return <NotLoaded onRetry={reload} text="Your data could not be loaded." />;
    } else if (isConnected && summary.hasFailed)
      return <NotLoaded onRetry={summary.reload} text="The day could not be loaded." />;
    return (
      <MetricCards isLoading={connection === undefined || (isConnected && !summary.data)} summary={summary.data} />
    );
  };
  const notice = () => {
    if (connection !== undefined && !isConnected) {
      return (
        <GradientButton
          onPress={() => openPage('WearableOnboardingScreen')}
          text={`Your Device is not connected. Connect to ${healthApp} to start viewing your exertion score and wearable data!`}
        />
      );
    }
    const { alertText, alertType, externalUrl } = score.data ?? {};
    return alertText ? (
      <GradientButton
        hasWarning={alertType === 1}
        look={alertType === 0 ? 'informing' : 'warning'}
        onPress={externalUrl ? () => dispatch(setEmbeddedUrl(externalUrl)) : undefined}
        text={alertText}
      />
    ) : null;
  };
  return (
    <>
      <View style={styles.score}>
        <FitnessScore
          exertionProgress={score.data?.score}
          isLoading={isAsking || (isConnected && !score.data && !score.hasFailed)}
        />
        <Pressable
          aria-label="What the exertion score is"
          onPress={() => dispatch(setIsIntensityBottomSheetOpen(true))}
          style={styles.explanation}
        >
          <Text fontWeight="700" size="large">
            Exertion
          </Text>
          <GlyphIcon name="question-mark-circle" size={16} />
        </Pressable>
      </View>
      {/* It always has its room: it mostly loads last, and would move the cards under the finger. */}
      <View style={styles.notice}>{notice()}</View>
      <View style={styles.cards}>
        <DayNavigator day={day} />
        {cards()}
      </View>
    </>
  );
}

const useStyles = themed(({ colors }) => ({
  // Room for three lines.
  notice: { justifyContent: 'center', minHeight: 74, paddingHorizontal: 16 },
  score: { alignItems: 'center', paddingTop: 16 },
  explanation: { alignItems: 'center', flexDirection: 'row', gap: 8, height: 48, paddingHorizontal: 12 },
  cards: {
    backgroundColor: colors.ground,
    flexGrow: 1,
    gap: 8,
    marginTop: 12,
    padding: 16,
    paddingBottom: 56,
    paddingTop: 8,
  },
}));
