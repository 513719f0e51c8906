import { actingUserId } from '@/store/actingUser';
import type { RootState } from '@/store/rootReducer';

/** The page at which the body map opens. */
export function bodyMapStart(state: RootState) {
  if (state.bodyMap.ui.firstTime) return 'Tutorial';
  return actingUserId(state) === undefined ? 'SelectAthlete' : 'BodyMapScreen';
}
