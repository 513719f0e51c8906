import { BackButton } from '@/shared/navigation/BackButton';
import { CloseButton } from '@/shared/navigation/CloseButton';
import { nativeStack } from '@/shared/navigation/nativeStack';
import { navigationRef } from '@/shared/navigation/navigationRef';
import { openStack } from '@/shared/navigation/openPage';
import { IconButton } from '@/shared/ui/IconButton';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setIsReanimatedBottomSheetOpen } from './actions';
import { journalQuestion } from './journalQuestion';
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
    headerLeft: () => <CloseButton onPress={() => navigationRef.goBack()} />,
  },
});

/** Opens the filters. Orange while one is on. */
function FilterButton() {
  const dispatch = useAppDispatch();
  const isFiltered = useAppSelector((state) => journalQuestion(state) !== journalQuestion(state, {}));
  return (
    <IconButton
      color={isFiltered ? 'orange' : undefined}
      glyph="filter"
      label="Filter entries"
      onPress={() => dispatch(setIsReanimatedBottomSheetOpen(true))}
      size={20}
    />
  );
}
