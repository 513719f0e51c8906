import { PlainPage } from '@/shared/ui/PlainPage';
import { Text } from '@/shared/ui/Text';
import { useCurrentUser } from '@/store/hooks';

/** The dashboard. */
export function WorkoutLanding() {
  const { first, last } = useCurrentUser();
  return (
    <PlainPage title="Dashboard" header="over">
      <Text marginLeft={15}>{`${first} ${last}`}</Text>
    </PlainPage>
  );
}
