import { openPage } from '@/shared/navigation/openPage';
import { IconButton } from '@/shared/ui/IconButton';
import { useAppDispatch } from '@/store/hooks';

import { setIsViewingProgramLibrary } from '../actions';

/** Leads from the calendar to the program library. */
export function ProgramLibraryButton() {
  const dispatch = useAppDispatch();
  const open = () => {
    dispatch(setIsViewingProgramLibrary(true));
    openPage('ProgramLibrary');
  };
  return <IconButton glyph="folder" size={30} label="Program library" onPress={open} />;
}
