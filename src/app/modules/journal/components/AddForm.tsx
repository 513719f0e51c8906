import { CheckBox } from '@/shared/ui/fields/CheckBox';
import { useOpenForm } from '@/shared/written/useOpenForm';
import { useArrived, useWritten } from '@/shared/written/useWritten';
import { useAppDispatch, useCurrentUser } from '@/store/hooks';
import type { Earlier } from '@/store/orArrived';

import type { EntryFormSubject } from '../actions';
import { type EntryValues, textsOf, thingOf } from '../entryValues';
import { createJournalEntry } from '../operations';
import { EntryFields } from './EntryFields';
import { PrivateNotice } from './PrivateNotice';

type Props = {
  subject: Extract<EntryFormSubject, { page: unknown }>;
  /** Whether others may read the entry, until its writer chooses. */
  isOpenAtFirst: boolean;
  onSave: (isOpen: boolean) => void;
  onDone: () => void;
};

export function AddForm({ subject, isOpenAtFirst, onSave, onDone }: Props) {
  const { page, title, link } = subject;
  const dispatch = useAppDispatch();
  const { admin } = useCurrentUser();
  const isOwnOfCoach = Boolean(admin) && page === 'My Journal';
  const hasChoice = !link && !isOwnOfCoach;
  const empty: EntryValues = { title: title ?? null, body: '', media: [], isOpen: isOpenAtFirst || !hasChoice };
  const form = useOpenForm(useWritten(thingOf(subject), empty), onDone);

  const request = (entered: Partial<EntryValues>, earlier?: Earlier) => {
    const { media, isOpen, ...texts } = { ...empty, ...entered };
    const ids = media.map(({ id }) => id);
    const whole = { ...textsOf(texts), ...link, media: ids, private: !isOpen };
    return dispatch(createJournalEntry(page, whole, earlier));
  };
  useArrived(form, request);
  return (
    <EntryFields
      bodyPlaceholder="Type Your Journal Entry Here"
      date={new Date().toLocaleDateString(undefined, { day: 'numeric', month: 'long', year: 'numeric' })}
      form={form}
      onSave={(arriving) => {
        if (hasChoice) onSave(form.values.isOpen);
        void form.send({ arriving, request });
      }}
    >
      {hasChoice ? (
        <CheckBox
          isChecked={form.values.isOpen}
          label={admin ? 'Allow Athlete to View' : 'Allow Coach to View'}
          onChange={(isOpen) => form.write({ isOpen })}
        />
      ) : link ? null : (
        <PrivateNotice />
      )}
    </EntryFields>
  );
}
