import { useIsAppInFront } from '@/platform/useIsAppInFront';
import { useIsInFront } from '@/shared/navigation/useIsInFront';
import { useLoaded } from '@/shared/useLoaded';
import { useOnChange } from '@/shared/useOnChange';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { ME, meOf } from './me';
import { fetchProfile } from './operations';

export const useMe = () => useAppSelector(meOf);

/** For a page: another phone may have changed him since the page, or the app, was last in front. */
export function useNewestMe() {
  const dispatch = useAppDispatch();
  const isInFront = useIsInFront();
  useLoaded(({ profile }) => profile.data.me, ME, fetchProfile);
  useOnChange(useIsAppInFront(), (isBack) => {
    if (isBack && isInFront) void dispatch(fetchProfile(ME));
  });
  return useMe();
}
