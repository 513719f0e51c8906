import { BottomSheetSelection } from './BottomSheetSelection';
import { ExerciseInfo } from './ExerciseInfo';
import { OptOut } from './OptOut';
import { Timer } from './Timer';

/** What opens over an item. */
export const EntrySheets = () => (
  <>
    <BottomSheetSelection />
    <ExerciseInfo />
    <OptOut />
    <Timer />
  </>
);
