import { submitLogout } from '@/modules/auth/operations';
import { setHiddenWorkoutsToggle } from '@/modules/workouts/actions';

import { startApp } from '../../../tests/unit/app';

test("a coach's choice of hidden workouts is back at the next start, even after a sign-out", async () => {
  const app = await startApp('cole.hart@example.test');
  app.store.dispatch(setHiddenWorkoutsToggle(true));
  await app.flush();
  const isHiddenShown = ({ store }: typeof app) => store.getState().workouts.ui.hiddenWorkoutsToggle;

  app.store.dispatch(submitLogout());
  expect(isHiddenShown(app)).toBe(false);
  const next = await app.restart();
  expect(isHiddenShown(next)).toBe(true);
  expect(next.store.getState().auth.data.currentUser).toEqual({});
});
