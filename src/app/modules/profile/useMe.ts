import { useSentChanges } from '@/shared/drafts/useDraft';
import { useLoaded } from '@/shared/loading/useLoaded';
import { useWhenShown } from '@/shared/loading/useWhenShown';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { accountValues, ME, meOf, type NewPicture, PICTURE } from './me';
import { fetchProfile, sendStoppedPicture } from './operations';

export const useMe = () => useAppSelector(meOf);

/** The user, with a name and a picture that are still being saved. */
export function useMeShown() {
  const me = useMe();
  const { firstName: first = me.first, lastName: last = me.last } = useSentChanges(ME, accountValues(me));
  const { picked } = useSentChanges<NewPicture>(PICTURE);
  return { ...me, first, last, pic: picked?.filePath ?? me.pic };
}

/** For a page: loads the user again when it comes to the front, as another phone may have changed him. */
export function useNewestMe() {
  const dispatch = useAppDispatch();
  useLoaded(({ profile }) => profile.data.me, ME, fetchProfile);
  useWhenShown(() => dispatch(sendStoppedPicture));
  return useMe();
}
