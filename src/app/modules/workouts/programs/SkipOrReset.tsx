import { ProgramQuestion } from './ProgramQuestion';
import { useProgramSubject } from './useProgramSubject';
import { usePrograms } from './usePrograms';

const texts = {
  Skip: 'You will still be able to access this program, this day will simply be marked as "Skipped" and you will be navigated to the next available day.',
  Reset: 'All of your data will be saved and you will be able to complete this program again.',
};

export function SkipOrReset({ page }: { page: 'Skip' | 'Reset' }) {
  const subject = useProgramSubject();
  const { handleMarkDay, handleResetProgram } = usePrograms();
  return (
    <ProgramQuestion
      onContinue={() => (page === 'Skip' ? handleMarkDay('Skipped') : handleResetProgram())}
      text={texts[page]}
      title={`${page} This ${subject}`}
    />
  );
}
