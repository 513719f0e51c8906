import { BottomSheetSelection } from './BottomSheetSelection';
import { ExerciseInfo } from './ExerciseInfo';
import { OptOut } from './OptOut';
import { Timer } from './Timer';

/** The sheets of the item screen. */
export const EntrySheets = () => (
  <>
    <BottomSheetSelection />
    <ExerciseInfo />
    <OptOut />
    <Timer />
  </>
);
