import { View } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import { Card } from '@/shared/ui/Card';
import { Text } from '@/shared/ui/Text';
import { useAppSelector } from '@/store/hooks';

import { AthleteSelectButton, ClearAthleteButton } from '../athlete/AthleteButtons';
import { CARD_WIDTH } from './CardCarousel';
import { WeightRoom } from './WeightRoom';

/** The athlete whose dashboard a coach sees. */
export function AthleteCard() {
  const styles = useStyles();
  const athlete = useAppSelector(({ shared }) => shared.data.sharedAthlete);
  return (
    <Card style={styles.card}>
      {athlete ? null : (
        <View style={styles.picture}>
          <WeightRoom />
        </View>
      )}
      <Text size="large" textAlign="center">
        {athlete ? `Currently viewing ${athlete.first}'s dashboard.` : 'Choose an athlete to view their dashboard.'}
      </Text>
      <AthleteSelectButton ofWorkouts />
      {athlete ? <ClearAthleteButton /> : null}
    </Card>
  );
}

const useStyles = themed(() => ({
  picture: { height: 120 },
  card: { alignSelf: 'center', gap: 16, padding: 24, width: `${100 * CARD_WIDTH}%` },
}));
