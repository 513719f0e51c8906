import { useEffect, useState } from 'react';

import { FullScreenModal } from '@/shared/feedback/FullScreenModal';
import { discardWritten } from '@/shared/sendWritten';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setEntryForm } from '../actions';
import { thingOf } from '../entryValues';
import { AddForm } from './AddForm';
import { EditForm } from './EditForm';

/** The form for a new entry, or for one that is changed, over whichever page has opened it. */
export function EntryForms() {
  const dispatch = useAppDispatch();
  const subject = useAppSelector(({ journal }) => journal.data.entryForm);
  const close = () => dispatch(setEntryForm(null));
  // Whoever has hidden an entry may mean to hide the next one, too. The cross ends that.
  const [isNextOpen, setNextOpen] = useState(true);
  const leave = () => {
    if (subject) dispatch(discardWritten(thingOf(subject)));
    setNextOpen(true);
    close();
  };
  // While a form moves out it is still there: the next one is another, even for the same thing.
  const [opened, setOpened] = useState({ subject, times: 0 });
  if (subject !== opened.subject) setOpened({ subject, times: opened.times + 1 });
  // It goes with the pages that open it.
  useEffect(() => () => void dispatch(setEntryForm(null)), [dispatch]);
  return (
    <FullScreenModal isOpen={subject !== null} onClose={leave} staysOnBack>
      {subject && 'entry' in subject ? <EditForm key={opened.times} onDone={close} subject={subject} /> : null}
      {subject && 'page' in subject ? (
        <AddForm isOpenAtFirst={isNextOpen} key={opened.times} onDone={close} onSave={setNextOpen} subject={subject} />
      ) : null}
    </FullScreenModal>
  );
}
