import { useEffect, useRef } from 'react';

import { useDraft } from '@/shared/drafts/useDraft';
import { useOpenForm } from '@/shared/drafts/useOpenForm';
import { CheckBox } from '@/shared/ui/fields/CheckBox';
import { useAppDispatch, useCurrentUser } from '@/store/hooks';

import type { NewEntrySubject } from '../actions';
import { draftKeyOf, type EntryValues, requestOf } from '../entryValues';
import { createJournalEntry, type Earlier, loadEarlier } from '../operations';
import { EntryFields } from './EntryFields';
import { PrivateNotice } from './PrivateNotice';

type Props = {
  subject: NewEntrySubject;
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
  const dispatch = useAppDispatch();
  const earlier = useRef<Earlier>(undefined);
  // The journal of a workout item may not be held.
  useEffect(() => {
    if (link) earlier.current = dispatch(loadEarlier(page));
  }, [dispatch, link, page]);
  const draft = useDraft(draftKeyOf(subject), empty, {
    name: 'Your journal entry',
    create: (values) => {
      const media = values.media.map(({ id }) => id);
      return createJournalEntry(page, { ...requestOf(values), ...link, media }, earlier.current);
    },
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
