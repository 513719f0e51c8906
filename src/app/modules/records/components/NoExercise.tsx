import { ScrollView, View } from 'react-native';

import { openPage } from '@/shared/navigation/openPage';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { PageHeaderText } from '@/shared/ui/PageHeaderText';
import { Spinner } from '@/shared/ui/Spinner';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';

import { useLeaderboardGroups } from '../useLeaderboardGroups';
import { PodiumPicture } from './PodiumPicture';

/** Until an exercise is chosen. */
export function NoExercise() {
  const styles = useStyles();
  const groups = useLeaderboardGroups();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  return (
    <View style={styles.page}>
      <PageHeaderText>Leaderboard</PageHeaderText>
      <ScrollView contentContainerStyle={styles.middle}>
        {groups.hasFailed && !offlineOrOfflineModeOn ? (
          <NotLoaded onRetry={groups.reload} text="The leaderboards could not be loaded." />
        ) : (
          <View style={styles.card}>
            <PodiumPicture />
            {offlineOrOfflineModeOn ? (
              <Text size="large" style={styles.text} textAlign="center">
                Unavailable while offline
              </Text>
            ) : groups.data ? (
              <Text size="large" style={styles.text} textAlign="center">
                {groups.data.length
                  ? 'Select an exercise below to view a leaderboard'
                  : 'No leaderboards are enabled on your account'}
              </Text>
            ) : (
              <Spinner size="small" style={styles.text} />
            )}
          </View>
        )}
      </ScrollView>
      <Button label="Select an Exercise" onPress={() => openPage('Exercises')} style={styles.button} />
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { flex: 1, paddingBottom: 32 },
  middle: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: 32 },
  card: {
    alignItems: 'center',
    backgroundColor: colors.panel,
    borderRadius: radius.card,
    gap: 16,
    padding: 32,
  },
  text: { minHeight: 50 },
  button: { height: 50, marginHorizontal: 32, width: 'auto' },
}));
