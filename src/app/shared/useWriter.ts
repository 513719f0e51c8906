import { useSignedInUser } from '@/store/hooks';

import type { FlatUser } from './types';

/** The signed-in user, as what he writes names him. */
export function useWriter(): FlatUser | undefined {
  const user = useSignedInUser();
  return (
    user && {
      userId: user.id,
      userName: `${user.first} ${user.last}`,
      userFirstName: user.first,
      userLastName: user.last,
      userPic: user.pic,
      userGradientColors: user.userSkin.gradientColors,
    }
  );
}
