import { useSentChanges } from '@/shared/drafts/useDraft';
import { useLoaded } from '@/shared/loading/useLoaded';
import { useAppSelector } from '@/store/hooks';

import { ACCOUNT, type AccountValues, ME, meOf } from './me';
import { fetchProfile } from './operations';

export const useMe = () => useAppSelector(meOf);

/** The user, with a name and a picture that are still being saved. */
export function useMeShown() {
  const me = useMe();
  const { firstName: first = me.first, lastName: last = me.last } = useSentChanges<AccountValues>(ACCOUNT);
  const pic = useAppSelector(({ profile }) => profile.data.chosenPicture) ?? me.pic;
  return { ...me, first, last, pic };
}

/** For a page: loads the user again when it comes to the front, as another phone may have changed him. */
export function useNewestMe() {
  useLoaded(({ profile }) => profile.data.me, ME, fetchProfile);
  return useMe();
}
