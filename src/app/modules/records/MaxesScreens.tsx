import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';
import { nativeStack } from '@/shared/navigation/nativeStack';

import { MaxesHeaderButtons } from './components/MaxesHeaderButtons';
import { Maxes } from './screens/Maxes';
import { MaxHistory } from './screens/MaxHistory';

/** A user's maxes and records, and the history of each. */
export const MaxesScreens = nativeStack('MaxesScreens', {
  Maxes: { component: Maxes, headerLeft: () => <HeaderLeftMenu />, headerRight: () => <MaxesHeaderButtons /> },
  MaxHistory: { component: MaxHistory },
});
