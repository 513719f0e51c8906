import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';
import { nativeStack } from '@/shared/navigation/nativeStack';
import { plainPage } from '@/shared/ui/PlainPage';

import { LeaderboardHeaderButtons } from './LeaderboardHeaderButtons';

/** The ranking of one exercise, and the choice of it. */
export const LeaderboardScreens = nativeStack('Tabs/Leaderboard', {
  LeaderBoard: {
    component: plainPage('Leaderboard'),
    headerLeft: () => <HeaderLeftMenu />,
    headerRight: () => <LeaderboardHeaderButtons />,
  },
  Exercises: { component: plainPage('Select an Exercise'), title: 'Exercises', animation: 'slide_from_bottom' },
});
