import { useEffect, useEffectEvent, useState } from 'react';
import { useForm } from 'react-hook-form';

import { confirm, showAlert } from '@/shared/feedback/alerts';
import { useAttachments } from '@/shared/media/useAttachments';
import type { MediaItem } from '@/shared/types';
import { CheckBox } from '@/shared/ui/CheckBox';
import { IconButton } from '@/shared/ui/IconButton';
import { useOneAtATime } from '@/shared/useOneAtATime';
import { useAppDispatch, useCurrentUser } from '@/store/hooks';

import { deleteJournalEntry, getJournalEntry, updateJournalEntry } from '../operations';
import type { JournalEntryRecord } from '../types';
import { EntryFields, type EntryValues } from './EntryFields';
import { PrivateNotice } from './PrivateNotice';

/** The service's name for an entry without one; it shows as none. */
const UNNAMED = 'Journal Entry';

const valuesOf = ({ title, body }: JournalEntryRecord): EntryValues => ({
  title: title === UNNAMED ? undefined : title,
  body: body ?? '',
});
const idsOf = (media: readonly MediaItem[] = []) => media.map(({ id }) => id);

type Props = { entry: JournalEntryRecord; onDone: () => void };

export function EditForm({ entry: opened, onDone }: Props) {
  const dispatch = useAppDispatch();
  const { admin, id: userId } = useCurrentUser();
  const [entry, setEntry] = useState(opened);
  const form = useForm<EntryValues>({ defaultValues: valuesOf(opened), mode: 'onTouched' });
  const attachments = useAttachments(opened.media);
  const [isOpen, setOpen] = useState(!opened.private);
  const { isRunning: isSaving, run } = useOneAtATime();
  const [failure, setFailure] = useState<string>();
  const isTied = Boolean(entry.associatedWorkoutAssignedId || entry.associatedSaveDataId);

  const mediaBefore = idsOf(entry.media);
  const mediaNow = idsOf(attachments.media);
  const isUntouched = !form.formState.isDirty && !attachments.isUploading && mediaNow.join() === mediaBefore.join();
  const takeNewest = useEffectEvent((newest: JournalEntryRecord) => {
    if (!isUntouched || isOpen !== !entry.private) return;
    setEntry(newest);
    form.reset(valuesOf(newest));
    setOpen(!newest.private);
    attachments.clear();
    for (const medium of newest.media) attachments.add(medium);
  });
  // Somebody else may have changed it since it was loaded.
  useEffect(() => {
    let isOver = false;
    void dispatch(getJournalEntry(opened.id)).then((outcome) => {
      if (!isOver && outcome.status === 'done') takeNewest(outcome.result as JournalEntryRecord);
    });
    return () => {
      isOver = true;
    };
  }, [dispatch, opened.id]);

  const { dirtyFields } = form.formState;
  const submit = form.handleSubmit(async ({ title, body }) => {
    setFailure(undefined);
    const media = await attachments.settled();
    const changes = {
      ...(dirtyFields.title && { title }),
      ...(dirtyFields.body && { body }),
      ...(isOpen === entry.private && { private: !isOpen }),
    };
    const ids = idsOf(media);
    const outcome = media
      ? await dispatch(
          updateJournalEntry(entry, changes, {
            added: ids.filter((id) => !mediaBefore.includes(id)),
            removed: mediaBefore.filter((id) => !ids.includes(id)),
          }),
        )
      : undefined;
    if (outcome?.status === 'failed') setFailure(outcome.text);
    if (outcome?.status === 'done') onDone();
  });

  const remove = async () => {
    if (isTied) {
      void showAlert('Cannot Delete Entry', 'This entry is associated with a workout and cannot be deleted.');
      return;
    }
    const title = 'Delete Journal Entry';
    const message = 'Are you sure you want to delete this entry?';
    if (!(await confirm({ title, message, confirm: 'Delete', isDestructive: true }))) return;
    onDone();
    const outcome = await dispatch(deleteJournalEntry(entry.id));
    if (outcome.status === 'failed') void showAlert('Error', outcome.text);
  };

  return (
    <EntryFields
      attachments={attachments}
      bodyPlaceholder="Type your Journal Entry Here"
      date={entry.createdAt}
      failure={failure}
      form={form}
      isSaving={isSaving}
      onSave={() => void run(submit)}
      tool={<IconButton glyph={isTied ? 'lift' : 'trashcan'} label="Delete entry" onPress={() => void remove()} />}
    >
      {isTied ? null : admin && entry.userId === userId ? (
        <PrivateNotice />
      ) : (
        <CheckBox
          isChecked={isOpen}
          label={admin ? 'Allow Athlete to View' : 'Allow Coaches to View'}
          onChange={setOpen}
        />
      )}
    </EntryFields>
  );
}
