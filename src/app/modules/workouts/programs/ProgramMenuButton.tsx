import { IconButton } from '@/shared/ui/IconButton';
import { actingUserId } from '@/store/actingUser';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setIsProgramSheetOpen } from './programActions';

/** Opens the program menu. Without an athlete, coaches only have it while a program shows. */
export function ProgramMenuButton() {
  const dispatch = useAppDispatch();
  const hasMenu = useAppSelector(
    (state) => actingUserId(state) !== undefined || state.workouts.data.isViewingProgramLibrary,
  );
  if (!hasMenu) return null;
  return (
    <IconButton
      glyph="dots"
      size={26}
      turnedBy={90}
      label="Program menu"
      onPress={() => dispatch(setIsProgramSheetOpen(true))}
    />
  );
}
