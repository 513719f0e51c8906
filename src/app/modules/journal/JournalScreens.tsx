import { Keyboard } from 'react-native';

import { BackButton } from '@/shared/navigation/BackButton';
import { CloseButton } from '@/shared/navigation/CloseButton';
import { nativeStack } from '@/shared/navigation/nativeStack';
import { goBackTo, openStack } from '@/shared/navigation/openPage';
import { plainPage } from '@/shared/ui/PlainPage';
import { useAppDispatch } from '@/store/hooks';

import { setSingleJournalEntry } from './actions';

/** The journal, one entry with its comments, and the editor of a comment. */
export const JournalScreens = nativeStack('JournalScreens', {
  Journal: {
    component: plainPage('Journal'),
    headerLeft: () => <BackButton onPress={() => openStack('Tabs')} />,
  },
  SingleJournalEntryScreen: {
    component: plainPage('Journal Entry'),
    headerLeft: () => <EntryBackButton />,
  },
  EditJournalEntryCommentScreen: {
    component: plainPage('Edit Comment'),
    animation: 'slide_from_bottom',
    headerLeft: () => <CloseButton onPress={closeComment} />,
  },
});

function EntryBackButton() {
  const dispatch = useAppDispatch();
  const close = () => {
    goBackTo('Journal');
    dispatch(setSingleJournalEntry({}));
  };
  return <BackButton onPress={close} />;
}

function closeComment() {
  goBackTo('SingleJournalEntryScreen');
  Keyboard.dismiss();
}
