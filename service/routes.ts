import { auth } from './features/auth';
import { bodyMap } from './features/bodyMap';
import { documents } from './features/documents';
import { exerciseHistory } from './features/exerciseHistory';
import { exercises } from './features/exercises';
import { feed } from './features/feed';
import { files } from './features/files';
import { gifs } from './features/gifs';
import { groups } from './features/groups';
import { habits } from './features/habits';
import { importedData } from './features/importedData';
import { journal } from './features/journal';
import { leaderboard } from './features/leaderboard';
import { maxes } from './features/maxes';
import { media } from './features/media';
import { members } from './features/members';
import { messaging } from './features/messaging';
import { notifications } from './features/notifications';
import { pages } from './features/pages';
import { passwordReset } from './features/passwordReset';
import { profile } from './features/profile';
import { programs } from './features/programs';
import { registration } from './features/registration';
import { sessionSummaries } from './features/sessionSummaries';
import { support } from './features/support';
import { testSwitches } from './features/testSwitches';
import { users } from './features/users';
import { wearables } from './features/wearables';
import { workouts } from './features/workouts';

/** One list for each feature. */
export const routes = [
  ...auth,
  ...registration,
  ...passwordReset,
  ...users,
  ...members,
  ...groups,
  ...profile,
  ...media,
  ...support,
  ...workouts,
  ...programs,
  ...exercises,
  ...exerciseHistory,
  ...maxes,
  ...leaderboard,
  ...sessionSummaries,
  ...importedData,
  ...documents,
  ...journal,
  ...habits,
  ...feed,
  ...messaging,
  ...notifications,
  ...wearables,
  ...bodyMap,
  ...files,
  ...gifs,
  ...pages,
  ...testSwitches,
];
