import { cardStack, fromTop } from '@/shared/navigation/cardStack';
import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';

import { HeaderLeft, InfoButton } from './components/HeaderButtons';
import { BodyMapScreen } from './screens/BodyMapScreen';
import { SelectAthlete } from './screens/SelectAthlete';
import { Tutorial } from './screens/Tutorial';

/** The body map, its tutorial and a coach's choice of an athlete. */
export const BodyMapScreens = cardStack(
  'BodyMapScreens',
  {
    BodyMapScreen: {
      component: BodyMapScreen,
      ...fromTop,
      headerLeft: () => <HeaderLeft />,
      headerRight: () => <InfoButton />,
    },
    Tutorial: { component: Tutorial, headerShown: false },
    SelectAthlete: { component: SelectAthlete },
  },
  // `flex`: otherwise a page is as high as its content in browsers, and the sheet lies below the window.
  { animation: 'slide_from_right', cardStyle: { flex: 1 }, headerLeft: () => <HeaderLeftMenu /> },
);
