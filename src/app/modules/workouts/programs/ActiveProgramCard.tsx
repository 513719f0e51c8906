import type { DayBasedProgramDay } from '../types';
import { contentTexts, dayPlace } from './countText';
import { ProgramCard } from './ProgramCard';

/** The next session of the program. */
export function ActiveProgramCard({ session, handlePress }: { session: DayBasedProgramDay; handlePress: () => void }) {
  const { title } = session;
  const place = dayPlace(session);
  return (
    <ProgramCard
      handlePress={handlePress}
      height={title ? 200 : 180}
      isNextSession
      numberOfLines={1}
      {...contentTexts(session.numberOfItems, 'Item', session)}
      subtitle={title ? place : undefined}
      title={title || place}
    />
  );
}
