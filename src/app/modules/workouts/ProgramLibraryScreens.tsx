import { BackButton } from '@/shared/navigation/BackButton';
import { cardStack, fromTop } from '@/shared/navigation/cardStack';
import { openPage } from '@/shared/navigation/openPage';

import { ProgramDay } from './programs/ProgramDay';
import { ProgramLibrary } from './programs/ProgramLibrary';
import { ProgramSessions } from './programs/ProgramSessions';

/** The programs, the weeks of one and the days of a week. */
export const ProgramLibraryScreens = cardStack(
  'Tabs/ProgramLibraryScreens',
  {
    ProgramLibrary: {
      component: ProgramLibrary,
      ...fromTop,
      headerLeft: () => <BackButton onPress={() => openPage('Workouts')} />,
    },
    ProgramSessions: { component: ProgramSessions, headerShown: false },
    ProgramDay: { component: ProgramDay, headerShown: false },
  },
  { animation: 'slide_from_right' },
);
