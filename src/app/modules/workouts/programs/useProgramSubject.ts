import { useAppSelector } from '@/store/hooks';

/** What the program menu acts on: it opens over the weeks of a program, the days of a week and a workout. */
export const useProgramSubject = () =>
  useAppSelector(({ shared }) => {
    const route = shared.data.currentNavigation.name;
    if (route === 'ProgramSessions') return 'Program';
    return route === 'ProgramDay' ? 'Week' : 'Workout';
  });
