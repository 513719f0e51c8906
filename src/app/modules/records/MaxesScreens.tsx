import { BackButton } from '@/shared/navigation/BackButton';
import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';
import { nativeStack } from '@/shared/navigation/nativeStack';
import { goBackTo } from '@/shared/navigation/openPage';
import { plainPage } from '@/shared/ui/PlainPage';

/** A user's maxes and records, and the history of each. */
export const MaxesScreens = nativeStack('MaxesScreens', {
  Maxes: { component: plainPage('Maxes/PRs'), headerLeft: () => <HeaderLeftMenu /> },
  MaxHistory: {
    component: plainPage('Max History'),
    headerLeft: () => <BackButton onPress={() => goBackTo('Maxes')} />,
  },
});
