import type { FlatUser } from '@/shared/types';

import { Avatar } from './Avatar';

type Props = { user: FlatUser; size: number; isCaptured?: boolean };

/** The picture of the user whom a record names, such as a comment's writer. */
export const FlatUserAvatar = ({ user, ...look }: Props) => (
  <Avatar
    border
    borderSize={3}
    data={{ first: user.userFirstName, last: user.userLastName, gradientColors: user.userGradientColors }}
    source={{ uri: user.userPic }}
    {...look}
  />
);
