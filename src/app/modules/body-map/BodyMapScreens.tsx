import { cardStack, fromTop } from '@/shared/navigation/cardStack';
import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';
import { plainPage } from '@/shared/ui/PlainPage';

/** The body map, its tutorial and a coach's choice of an athlete. */
export const BodyMapScreens = cardStack(
  'BodyMapScreens',
  {
    BodyMapScreen: { component: plainPage('Body Map'), ...fromTop },
    Tutorial: { component: plainPage('Body Map', 'own'), headerShown: false },
    SelectAthlete: { component: plainPage('Select an athlete') },
  },
  { animation: 'slide_from_right', headerLeft: () => <HeaderLeftMenu /> },
);
