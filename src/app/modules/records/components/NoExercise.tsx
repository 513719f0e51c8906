import { openPage } from '@/shared/navigation/openPage';
import { ChooseFirst } from '@/shared/ui/ChooseFirst';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { Spinner } from '@/shared/ui/Spinner';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';

import { useLeaderboardGroups } from '../useLeaderboardGroups';
import { PodiumPicture } from './PodiumPicture';

/** Stands in for the leaderboard until an exercise has been chosen. */
export function NoExercise() {
  const groups = useLeaderboardGroups();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const text = () => {
    if (offlineOrOfflineModeOn) return 'Unavailable while offline';
    if (!groups.data) return undefined;
    return groups.data.length
      ? 'Select an exercise below to view a leaderboard'
      : 'No leaderboards are enabled on your account';
  };
  return (
    <ChooseFirst button="Select an Exercise" onPress={() => openPage('Exercises')} title="Leaderboard">
      {groups.hasFailed && !offlineOrOfflineModeOn ? (
        <NotLoaded onRetry={groups.reload} text="The leaderboards could not be loaded." />
      ) : (
        <>
          <PodiumPicture />
          {text() ? (
            <Text size="large" style={HEIGHT} textAlign="center">
              {text()}
            </Text>
          ) : (
            <Spinner size="small" style={HEIGHT} />
          )}
        </>
      )}
    </ChooseFirst>
  );
}

/** The text may take two lines. */
const HEIGHT = { minHeight: 50 };
