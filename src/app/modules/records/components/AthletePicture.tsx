import { Avatar } from '@/shared/ui/Avatar';

import type { LeaderboardResult } from '../types';

export const AthletePicture = ({ result, size }: { result: LeaderboardResult; size: number }) => (
  <Avatar
    border
    borderSize={3}
    data={{
      first: result.userFirstName,
      last: result.userLastName,
      gradientColors: result.userGradientColors,
    }}
    isCaptured
    size={size}
    source={{ uri: result.userPic }}
  />
);
