import { useEffect, useState } from 'react';

import { afterAutocorrect } from '@/shared/afterAutocorrect';
import { discardDraft } from '@/shared/drafts/sendDraft';
import { FullScreenModal } from '@/shared/feedback/FullScreenModal';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setEntryForm } from '../actions';
import { draftKeyOf } from '../entryValues';
import { AddForm } from './AddForm';
import { EditForm } from './EditForm';

/** The forms for a new entry and for a change, over whichever page has opened them. */
export function EntryForms() {
  const dispatch = useAppDispatch();
  const subject = useAppSelector(({ journal }) => journal.data.entryForm);
  const close = () => dispatch(setEntryForm(null));
  // A new entry starts with the last one's choice of who may read it, until a form is closed by its cross.
  const [isNextOpen, setNextOpen] = useState(true);
  const leave = () => {
    if (subject) dispatch(discardDraft(draftKeyOf(subject)));
    setNextOpen(true);
    close();
  };
  // A closing form is still mounted while it slides out. The key gives the next one a state of its own.
  const [opened, setOpened] = useState({ subject, times: 0 });
  if (subject !== opened.subject) setOpened({ subject, times: opened.times + 1 });
  // Closes the form when its page is left, which a link may do.
  const page = useAppSelector(({ shared }) => shared.data.currentNavigation.name);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another page has to be free
  useEffect(() => () => void dispatch(setEntryForm(null)), [dispatch, page]);
  return (
    <FullScreenModal isOpen={subject !== null} onClose={() => afterAutocorrect(leave)} staysOnBack>
      {subject && 'entry' in subject ? <EditForm key={opened.times} onDone={close} subject={subject} /> : null}
      {subject && 'page' in subject ? (
        <AddForm isOpenAtFirst={isNextOpen} key={opened.times} onDone={close} onSave={setNextOpen} subject={subject} />
      ) : null}
    </FullScreenModal>
  );
}
