import { FullScreenModal } from '@/shared/feedback/FullScreenModal';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setEntryForm } from '../actions';
import { AddForm } from './AddForm';
import { EditForm } from './EditForm';

/** The form for a new entry, or for one that is changed, over whichever page has opened it. */
export function EntryForms() {
  const dispatch = useAppDispatch();
  const subject = useAppSelector(({ journal }) => journal.data.entryForm);
  const close = () => dispatch(setEntryForm(null));
  return (
    <FullScreenModal isOpen={subject !== null} onClose={close}>
      {subject && 'entry' in subject ? <EditForm key={subject.entry.id} entry={subject.entry} onDone={close} /> : null}
      {subject && 'page' in subject ? <AddForm onDone={close} subject={subject} /> : null}
    </FullScreenModal>
  );
}
