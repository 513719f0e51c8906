import type { TextProps } from 'react-native';

import { Text } from '@/shared/ui/Text';
import { useAppSelector, useCurrentUser } from '@/store/hooks';

/** The athlete whose training a coach sees. Athletes don't see it. */
export function AthleteName(look: Pick<TextProps, 'style'> & { color?: string }) {
  const { admin } = useCurrentUser();
  const athlete = useAppSelector(({ shared }) => shared.data.sharedAthlete);
  if (!admin || !athlete) return null;
  return (
    <Text {...look} fontWeight="700" numberOfLines={1}>
      {`${athlete.first} ${athlete.last}`}
    </Text>
  );
}
