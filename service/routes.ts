import { auth } from './features/auth';
import { files } from './features/files';
import { media } from './features/media';
import { pages } from './features/pages';
import { passwordReset } from './features/passwordReset';
import { profile } from './features/profile';
import { registration } from './features/registration';
import { support } from './features/support';
import { testSwitches } from './features/testSwitches';
import { users } from './features/users';
import { workouts } from './features/workouts';

/** One list for each feature. */
export const routes = [
  ...auth,
  ...registration,
  ...passwordReset,
  ...users,
  ...profile,
  ...media,
  ...support,
  ...workouts,
  ...files,
  ...pages,
  ...testSwitches,
];
