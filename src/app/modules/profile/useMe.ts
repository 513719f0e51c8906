import { useAppSelector, useCurrentUser } from '@/store/hooks';

/** The signed-in user, as the settings know him. */
export function useMe() {
  const currentUser = useCurrentUser();
  const me = useAppSelector(({ profile }) => profile.data.me);
  return me.id ? me : currentUser;
}
