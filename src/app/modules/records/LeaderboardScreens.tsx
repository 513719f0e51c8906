import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';
import { nativeStack } from '@/shared/navigation/nativeStack';

import { LeaderboardHeaderButtons } from './components/LeaderboardHeaderButtons';
import { Leaderboard } from './screens/Leaderboard';
import { SelectExerciseScreen } from './screens/SelectExerciseScreen';

/** The ranking of one exercise, and the choice of it. */
export const LeaderboardScreens = nativeStack('Tabs/Leaderboard', {
  LeaderBoard: {
    component: Leaderboard,
    headerLeft: () => <HeaderLeftMenu />,
    headerRight: () => <LeaderboardHeaderButtons />,
  },
  Exercises: { component: SelectExerciseScreen, title: 'Exercises', animation: 'slide_from_bottom' },
});
