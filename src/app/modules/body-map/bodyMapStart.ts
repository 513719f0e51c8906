import type { RootState } from '@/store/rootReducer';

/** The page at which the body map opens. */
export function bodyMapStart({ auth, bodyMap, shared }: RootState) {
  if (bodyMap.ui.firstTime) return 'Tutorial';
  return auth.data.currentUser.admin && !shared.data.sharedAthlete ? 'SelectAthlete' : 'BodyMapScreen';
}
