import { ScrollView, View } from 'react-native';

import { HabitsWidget } from '@/modules/habits';
import { WearablesWidget } from '@/modules/wearables';
import { Guarded } from '@/shared/errors/Guarded';
import { FeatureFlag } from '@/shared/flags/FeatureFlag';
import { themed } from '@/shared/theme/Theme';
import { AfterFirstScreen } from '@/shared/ui/AfterFirstScreen';
import { actingUserId } from '@/store/actingUser';
import { useAppSelector, useCurrentUser } from '@/store/hooks';

import { AthleteCard } from './AthleteCard';
import { CalendarWidget } from './CalendarWidget';
import { CARD_WIDTH } from './CardCarousel';
import { DashboardHeader, OVERLAP } from './DashboardHeader';
import { ProgramWidget } from './ProgramWidget';
import { WorkoutCarousel } from './WorkoutCarousel';

/** The dashboard. A coach sees that of the chosen athlete. */
export function WorkoutLanding() {
  const styles = useStyles();
  const { admin } = useCurrentUser();
  const hasAthlete = useAppSelector((state) => actingUserId(state) !== undefined);
  return (
    <ScrollView showsVerticalScrollIndicator={false} style={styles.page}>
      <DashboardHeader />
      <View style={styles.cards}>
        {admin && hasAthlete ? null : (
          <FeatureFlag flagKey="wearables">
            <View style={styles.card}>
              <Guarded>
                <WearablesWidget />
              </Guarded>
            </View>
          </FeatureFlag>
        )}
        {admin ? <AthleteCard /> : null}
        {hasAthlete ? (
          <>
            <AfterFirstScreen>
              <FeatureFlag flagKey="habit-tracking">
                <View style={styles.card}>
                  <Guarded>
                    <HabitsWidget />
                  </Guarded>
                </View>
              </FeatureFlag>
            </AfterFirstScreen>
            <Guarded>
              <WorkoutCarousel />
            </Guarded>
            <AfterFirstScreen>
              <Guarded>
                <CalendarWidget />
              </Guarded>
              <Guarded>
                <ProgramWidget />
              </Guarded>
            </AfterFirstScreen>
          </>
        ) : null}
      </View>
    </ScrollView>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.ground, flex: 1 },
  card: { alignSelf: 'center', width: `${100 * CARD_WIDTH}%` },
  cards: { gap: 24, marginTop: -OVERLAP, paddingBottom: 56 },
}));
