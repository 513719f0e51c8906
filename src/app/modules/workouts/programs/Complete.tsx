import { useCurrentUser } from '@/store/hooks';

import { ProgramQuestion } from './ProgramQuestion';
import { useProgramSubject } from './useProgramSubject';
import { usePrograms } from './usePrograms';

/** Asks before the program, or the day's workout, is completed. */
export function Complete() {
  const subject = useProgramSubject();
  const { allowDayBasedProgramRestarts } = useCurrentUser();
  const { handleMarkDay, handleCompleteProgram } = usePrograms();
  const name = subject.toLowerCase();
  const after = allowDayBasedProgramRestarts
    ? `. If you would like to start this ${name} again you will need to reset the program.`
    : ` and you will not be able to complete this ${name} again until is is reset by your coach.`;
  return (
    <ProgramQuestion
      onContinue={() => (subject === 'Program' ? handleCompleteProgram() : handleMarkDay('Completed'))}
      text={`This ${name} will be marked as "Complete"${after}`}
      title={`Mark ${subject} as Complete?`}
    />
  );
}
