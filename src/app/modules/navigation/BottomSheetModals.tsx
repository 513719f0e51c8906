import { BottomSheetAccount } from '@/modules/auth';
import { BottomSheetSupport } from '@/modules/support';
import { type ScreenCode, screenCode, useScreenCode } from '@/shared/navigation/LazyScreen';
import type { PageName } from '@/shared/navigation/pages';
import { useAppSelector } from '@/store/hooks';

/** Sheets that belong to pages. */
const sheets: { pages: PageName[]; code: ScreenCode }[] = [
  {
    pages: ['ProgramSessions', 'ProgramDay', 'Workouts'],
    code: screenCode(async () => (await import('@/modules/workouts/programs/ProgramSheet')).ProgramSheet),
  },
  {
    pages: ['WorkoutEntry'],
    code: screenCode(async () => (await import('@/modules/workout-entry/sheets/EntrySheets')).EntrySheets),
  },
  {
    pages: ['WorkoutLanding', 'HabitScreen'],
    code: screenCode(async () => (await import('@/modules/habits/components/UndoHabitSheet')).UndoHabitSheet),
  },
  {
    pages: ['Messaging'],
    code: screenCode(async () => (await import('@/modules/messaging/MessagingSheets')).MessagingSheets),
  },
  {
    pages: ['Wearables'],
    code: screenCode(
      async () => (await import('@/modules/wearables/components/ExertionScoreBottomSheet')).ExertionScoreBottomSheet,
    ),
  },
  {
    pages: ['LeaderBoard'],
    code: screenCode(async () => (await import('@/modules/records/components/FilterSheet')).FilterSheet),
  },
  {
    pages: ['Journal'],
    code: screenCode(async () => (await import('@/modules/journal/components/FilterSheet')).FilterSheet),
  },
  {
    pages: ['Journal', 'SingleJournalEntryScreen', 'WorkoutEntry'],
    code: screenCode(async () => (await import('@/modules/journal/components/EntryForms')).EntryForms),
  },
];

/** The sheets of the focused page, and those that any page may open. Each opens by its flag in the store. */
export function BottomSheetModals() {
  const page = useAppSelector(({ shared }) => shared.data.currentNavigation.name);
  return (
    <>
      <BottomSheetAccount />
      {sheets.map(({ pages, code }) =>
        page && pages.includes(page) ? <Sheet key={pages.join()} code={code} /> : null,
      )}
      <BottomSheetSupport />
    </>
  );
}

function Sheet({ code }: { code: ScreenCode }) {
  const Loaded = useScreenCode(code);
  return Loaded ? <Loaded /> : null;
}
