import { BackButton } from '@/shared/navigation/BackButton';
import { CloseButton } from '@/shared/navigation/CloseButton';
import { nativeStack } from '@/shared/navigation/nativeStack';
import { goBackTo, openStack } from '@/shared/navigation/openPage';
import { IconButton } from '@/shared/ui/IconButton';
import { useAppDispatch } from '@/store/hooks';

import { setIsReanimatedBottomSheetOpen } from './actions';
import { EditCommentScreen } from './screens/EditCommentScreen';
import { Journal } from './screens/Journal';
import { SingleJournalEntryScreen } from './screens/SingleJournalEntryScreen';

/** The journal, one entry with its comments, and the editor of a comment. */
export const JournalScreens = nativeStack('JournalScreens', {
  Journal: {
    component: Journal,
    headerLeft: () => <BackButton onPress={() => openStack('Tabs')} />,
    headerRight: () => <FilterButton />,
  },
  SingleJournalEntryScreen: { component: SingleJournalEntryScreen },
  EditJournalEntryCommentScreen: {
    component: EditCommentScreen,
    animation: 'slide_from_bottom',
    headerLeft: () => <CloseButton onPress={() => goBackTo('Journal')} />,
  },
});

function FilterButton() {
  const dispatch = useAppDispatch();
  return (
    <IconButton
      glyph="filter"
      label="Filter entries"
      onPress={() => dispatch(setIsReanimatedBottomSheetOpen(true))}
      size={20}
    />
  );
}
