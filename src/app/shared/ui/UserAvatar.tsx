import type { CurrentUser } from '@/shared/types';

import { Avatar } from './Avatar';

type Props = {
  user: Partial<CurrentUser>;
  size: number;
  borderSize?: number;
};

/** A user's picture, in a ring of the organisation's colours. */
export const UserAvatar = ({ user, size, borderSize }: Props) => (
  <Avatar
    border
    borderSize={borderSize}
    data={{ first: user.first, last: user.last, gradientColors: user.userSkin?.gradientColors }}
    size={size}
    source={{ uri: user.pic }}
  />
);
