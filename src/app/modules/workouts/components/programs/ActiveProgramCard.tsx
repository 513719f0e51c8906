import { countText } from '../../countText';
import type { DayBasedProgramDay } from '../../types';
import { ProgramCard } from './ProgramCard';

/** The session to go on with. */
export function ActiveProgramCard({ session, handlePress }: { session: DayBasedProgramDay; handlePress: () => void }) {
  const { title, weekTitle, dayTitle, numberOfItems, status, statusColorCode } = session;
  const place = `${weekTitle} - ${dayTitle}`;
  return (
    <ProgramCard
      handlePress={handlePress}
      height={title ? 200 : 180}
      isNextSession
      numberOfLines={1}
      secondaryHeader={countText(numberOfItems, 'Item')}
      statusColor={statusColorCode}
      statusText={numberOfItems > 0 ? status : undefined}
      subtitle={title ? place : undefined}
      title={title || place}
    />
  );
}
