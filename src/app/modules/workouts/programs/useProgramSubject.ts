import { useAppSelector } from '@/store/hooks';

/** What the program menu is about: a program, a week or a workout, depending on the page below. */
export const useProgramSubject = () =>
  useAppSelector(({ shared }) => {
    const route = shared.data.currentNavigation.name;
    if (route === 'ProgramSessions') return 'Program';
    return route === 'ProgramDay' ? 'Week' : 'Workout';
  });
