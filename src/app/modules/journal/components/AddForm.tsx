import { useState } from 'react';
import { useForm } from 'react-hook-form';

import { useAttachments } from '@/shared/media/useAttachments';
import { CheckBox } from '@/shared/ui/CheckBox';
import { useOneAtATime } from '@/shared/useOneAtATime';
import { useTimezoneDate } from '@/shared/useTimezoneDate';
import { useAppDispatch, useCurrentUser } from '@/store/hooks';

import type { EntryFormSubject } from '../actions';
import { createJournalEntry } from '../operations';
import { EntryFields, type EntryValues } from './EntryFields';
import { PrivateNotice } from './PrivateNotice';

type Props = { subject: Extract<EntryFormSubject, { page: unknown }>; onDone: () => void };

export function AddForm({ subject: { page, title, link }, onDone }: Props) {
  const dispatch = useAppDispatch();
  const { admin } = useCurrentUser();
  const { dateCreatorMDY } = useTimezoneDate();
  const form = useForm<EntryValues>({ defaultValues: { title, body: '' }, mode: 'onTouched' });
  const attachments = useAttachments();
  const [isOpen, setOpen] = useState(true);
  const { isRunning: isSaving, run } = useOneAtATime();
  const [failure, setFailure] = useState<string>();
  const isOwn = page === 'My Journal';

  const submit = form.handleSubmit(async (values) => {
    setFailure(undefined);
    const media = await attachments.settled();
    const outcome = media
      ? await dispatch(
          createJournalEntry(page, { ...values, ...link, media: media.map(({ id }) => id), private: !isOpen }),
        )
      : undefined;
    if (outcome?.status === 'failed') setFailure(outcome.text);
    if (outcome?.status === 'done') onDone();
  });
  return (
    <EntryFields
      attachments={attachments}
      bodyPlaceholder="Type Your Journal Entry Here"
      date={dateCreatorMDY()}
      failure={failure}
      form={form}
      isSaving={isSaving}
      onSave={() => void run(submit)}
    >
      {link ? null : admin && isOwn ? (
        <PrivateNotice />
      ) : (
        <CheckBox
          isChecked={isOpen}
          label={admin ? 'Allow Athlete to View' : 'Allow Coach to View'}
          onChange={setOpen}
        />
      )}
    </EntryFields>
  );
}
