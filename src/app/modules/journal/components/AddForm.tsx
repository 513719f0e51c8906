import { CheckBox } from '@/shared/ui/CheckBox';
import { useOpenForm } from '@/shared/useOpenForm';
import { useArrived, useWritten } from '@/shared/useWritten';
import { useAppDispatch, useCurrentUser } from '@/store/hooks';
import type { Earlier } from '@/store/orArrived';

import type { EntryFormSubject } from '../actions';
import { type EntryValues, thingOf } from '../entryValues';
import { createJournalEntry } from '../operations';
import { EntryFields } from './EntryFields';
import { PrivateNotice } from './PrivateNotice';

type Props = { subject: Extract<EntryFormSubject, { page: unknown }>; onDone: () => void };

export function AddForm({ subject, onDone }: Props) {
  const { page, title, link } = subject;
  const dispatch = useAppDispatch();
  const { admin } = useCurrentUser();
  const empty: EntryValues = { title, body: '', media: [], isOpen: true };
  const written = useWritten(thingOf(subject), empty);
  const form = useOpenForm(written, onDone);

  const request = (entered: Partial<EntryValues>, earlier?: Earlier) => {
    const { media, isOpen, ...texts } = { ...empty, ...entered };
    const ids = media.map(({ id }) => id);
    return dispatch(createJournalEntry(page, { ...texts, ...link, media: ids, private: !isOpen }, earlier));
  };
  useArrived(written, request);
  return (
    <EntryFields
      bodyPlaceholder="Type Your Journal Entry Here"
      date={new Date().toLocaleDateString(undefined, { day: 'numeric', month: 'long', year: 'numeric' })}
      form={form}
      onSave={(arriving) => void form.send({ arriving, request })}
    >
      {link ? null : admin && page === 'My Journal' ? (
        <PrivateNotice />
      ) : (
        <CheckBox
          isChecked={form.values.isOpen}
          label={admin ? 'Allow Athlete to View' : 'Allow Coach to View'}
          onChange={(isOpen) => form.write({ isOpen })}
        />
      )}
    </EntryFields>
  );
}
