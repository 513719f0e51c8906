import { useLayoutEffect } from 'react';

import { deleting } from '@/shared/drafts/deleting';
import type { LayOver } from '@/shared/drafts/sendDraft';
import { useChange } from '@/shared/drafts/useDraft';
import { useOpenForm } from '@/shared/drafts/useOpenForm';
import { confirm, showAlert } from '@/shared/feedback/alerts';
import { useLoaded } from '@/shared/loading/useLoaded';
import { CheckBox } from '@/shared/ui/fields/CheckBox';
import { IconButton } from '@/shared/ui/IconButton';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { type EntryFormSubject, setSingleJournalEntry } from '../actions';
import { draftKeyOf, type EntryValues, requestOf, valuesOf } from '../entryValues';
import { entryPath } from '../journalQuestion';
import { deleteJournalEntry, fetchJournalEntry, updateJournalEntry } from '../operations';
import { EntryFields } from './EntryFields';
import { PrivateNotice } from './PrivateNotice';

type Props = { subject: Extract<EntryFormSubject, { entry: unknown }>; onDone: () => void };

export function EditForm({ subject: { entry: opened, isOfItem = false }, onDone }: Props) {
  const dispatch = useAppDispatch();
  const { admin, id: userId } = useCurrentUser();
  const path = useAppSelector((state) => entryPath(opened.id, state));
  // Starts from the copy that was opened, as the one held may be older. Then the newest version is loaded.
  useLayoutEffect(
    () => void dispatch(setSingleJournalEntry({ data: opened, question: path })),
    [dispatch, opened, path],
  );
  const { data } = useLoaded(({ journal }) => journal.data.singleScreenJournalEntry, path, fetchJournalEntry);
  const entry = data ?? opened;
  const held = valuesOf(entry);
  const change = (changes: Partial<EntryValues>, layOver: LayOver<EntryValues>) => {
    const { media } = changes;
    const without = (some: EntryValues['media'], others: EntryValues['media']) =>
      some.map(({ id }) => id).filter((id) => !others.some((other) => other.id === id));
    const changed = media && { added: without(media, held.media), removed: without(held.media, media) };
    return updateJournalEntry(entry, requestOf(changes), changed, async (newest) => {
      const left = await layOver(valuesOf(newest));
      return left && requestOf(left);
    });
  };
  const draft = useChange(draftKeyOf({ entry }), held, { name: 'Your change of the journal entry', change });
  const form = useOpenForm(draft, onDone);
  const isTied = isOfItem || Boolean(entry.associatedWorkoutAssignedId);

  const askAndRemove = async () => {
    if (isTied) {
      void showAlert('Cannot Delete Entry', 'This entry is associated with a workout and cannot be deleted.');
      return;
    }
    const title = 'Delete Journal Entry';
    const message = 'Are you sure you want to delete this entry?';
    if (!(await confirm({ title, message, confirm: 'Delete', isDestructive: true }))) return;
    onDone();
    await dispatch(deleting(draftKeyOf({ entry }), deleteJournalEntry(entry.id)));
  };

  return (
    <EntryFields
      bodyPlaceholder="Type your Journal Entry Here"
      date={entry.createdAt}
      form={form}
      onSave={(uploads) => (draft.entered ? void form.send({ uploads }) : onDone())}
      tool={
        <IconButton glyph={isTied ? 'lift' : 'trashcan'} label="Delete entry" onPress={() => void askAndRemove()} />
      }
    >
      {isTied ? null : admin && entry.userId === userId ? (
        <PrivateNotice />
      ) : (
        <CheckBox
          isChecked={form.values.isOpen}
          label={admin ? 'Allow Athlete to View' : 'Allow Coaches to View'}
          onChange={(isOpen) => form.write({ isOpen })}
        />
      )}
    </EntryFields>
  );
}
