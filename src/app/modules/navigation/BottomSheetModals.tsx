import { BottomSheetAccount } from '@/modules/auth/components/BottomSheetAccount';
import { type ScreenCode, screenCode, useScreenCode } from '@/shared/navigation/LazyScreen';
import { useAppSelector } from '@/store/hooks';

/**
 * Sheets that belong to routes; a line for each:
 * `{ routes: ['MaxHistory'], code: screenCode(async () => (await import('@/modules/…')).BottomSheetCreateMax) }`
 */
const sheets: { routes: string[]; code: ScreenCode }[] = [
  {
    routes: ['ProgramSessions', 'ProgramDay', 'Workouts'],
    code: screenCode(
      async () => (await import('@/modules/workouts/components/ProgramLibraryBottomSheet')).ProgramLibraryBottomSheet,
    ),
  },
  {
    routes: ['WorkoutEntry'],
    code: screenCode(async () => (await import('@/modules/workout-entry/sheets/EntrySheets')).EntrySheets),
  },
];

/** The sheets of the focused route, and those that any route may open. Each opens by its flag in the store. */
export function BottomSheetModals() {
  const route = useAppSelector(({ shared }) => shared.data.currentNavigation.name) ?? '';
  return (
    <>
      <BottomSheetAccount />
      {sheets.map(({ routes, code }) => (routes.includes(route) ? <Sheet key={routes.join()} code={code} /> : null))}
    </>
  );
}

function Sheet({ code }: { code: ScreenCode }) {
  const Loaded = useScreenCode(code);
  return Loaded ? <Loaded /> : null;
}
