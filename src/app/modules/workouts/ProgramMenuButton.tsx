import { IconButton } from '@/shared/ui/IconButton';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { setIsProgramLibraryBottomSheetOpen } from './programs/programActions';

/** Opens the program menu. A coach who has chosen no athlete has one only while a program shows. */
export function ProgramMenuButton() {
  const dispatch = useAppDispatch();
  const { admin } = useCurrentUser();
  const hasMenu = useAppSelector(
    ({ shared, workouts }) => !admin || shared.data.sharedAthlete !== null || workouts.data.isViewingProgramLibrary,
  );
  if (!hasMenu) return null;
  return (
    <IconButton
      glyph="dots"
      size={26}
      turnedBy={90}
      label="Program menu"
      onPress={() => dispatch(setIsProgramLibraryBottomSheetOpen(true))}
    />
  );
}
