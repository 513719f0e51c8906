import { useDraft } from '@/shared/drafts/useDraft';
import { useOpenForm } from '@/shared/drafts/useOpenForm';
import { CheckBox } from '@/shared/ui/fields/CheckBox';
import { useCurrentUser } from '@/store/hooks';

import type { EntryFormSubject } from '../actions';
import { draftKeyOf, type EntryValues, requestOf } from '../entryValues';
import { createJournalEntry } from '../operations';
import { EntryFields } from './EntryFields';
import { PrivateNotice } from './PrivateNotice';

type Props = {
  subject: Extract<EntryFormSubject, { page: unknown }>;
  /** Whether others may read the entry, unless its writer chooses otherwise. */
  isOpenAtFirst: boolean;
  onSave: (isOpen: boolean) => void;
  onDone: () => void;
};

export function AddForm({ subject, isOpenAtFirst, onSave, onDone }: Props) {
  const { page, title, link } = subject;
  const { admin } = useCurrentUser();
  const isOwnOfCoach = Boolean(admin) && page === 'My Journal';
  const hasChoice = !link && !isOwnOfCoach;
  const empty: EntryValues = { title: title ?? null, body: '', media: [], isOpen: isOpenAtFirst || !hasChoice };
  const draft = useDraft(draftKeyOf(subject), empty, {
    name: 'Your journal entry',
    create: (values) =>
      createJournalEntry(page, { ...requestOf(values), ...link, media: values.media.map(({ id }) => id) }),
  });
  const form = useOpenForm(draft, onDone);
  return (
    <EntryFields
      bodyPlaceholder="Type Your Journal Entry Here"
      date={new Date().toLocaleDateString(undefined, { day: 'numeric', month: 'long', year: 'numeric' })}
      form={form}
      onSave={(uploads) => {
        if (hasChoice) onSave(form.values.isOpen);
        void form.send({ uploads });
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
