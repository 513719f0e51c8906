import { useEffect, useEffectEvent, useState } from 'react';
import { type DefaultValues, type FieldValues, type Path, type PathValue, useForm } from 'react-hook-form';

import { useIsMounted } from '../useIsMounted';
import { useOnChange } from '../useOnChange';
import { useOneAtATime } from '../useOneAtATime';
import { type Sending, waitingForUploads } from './sendDraft';
import type { DraftForm } from './useDraft';

/**
 * For a form that stays open until the answer: it shows what it has sent, and why that was refused. After it has closed an
 * alert tells a refusal, and the answer closes no other form.
 */
export function useOpenForm<Values extends object>(draft: DraftForm<Values>, onDone = () => {}) {
  const { isRunning, run } = useOneAtATime();
  const isWaiting = waitingForUploads.useItems().some(({ key }) => key === draft.key);
  const isSending = isRunning || isWaiting;
  const [failure, setFailure] = useState<string>();
  const [sent, setSent] = useState<Values>();
  const [hasSent, setHasSent] = useState(false);
  const isOpen = useIsMounted();
  // What came back without an answer had arrived.
  useOnChange(draft.found, () => {
    if (hasSent) onDone();
  });

  // It was saved in a form that has closed since, and leaves only now.
  useOnChange(isWaiting, () => {
    if (!hasSent && !isWaiting && !draft.entered) onDone();
  });

  const send = ({ uploads, ...sending }: Sending<Values> = {}) =>
    run(async () => {
      setFailure(undefined);
      setHasSent(true);
      const waiting = { key: draft.key };
      waitingForUploads.change((all) => [...all, waiting]);
      const media = await uploads;
      const isThrownAway = !waitingForUploads.items().includes(waiting);
      waitingForUploads.change((all) => all.filter((one) => one !== waiting));
      // A photo that could not be uploaded: the user has been told.
      if ((uploads && !media) || isThrownAway || draft.isGone()) return;
      if (media) draft.write({ media } as object);
      setSent(draft.newest());
      const tell = (reason: string) => (isOpen.current ? setFailure(reason) : draft.tell(reason));
      const { status } = await draft.send({ tell, ...sending });
      setSent(undefined);
      if (status === 'done' && isOpen.current) onDone();
    });
  /** What is entered meanwhile would show nowhere, and stand in the next form. */
  const write: typeof draft.write = isSending ? () => undefined : draft.write;
  return { values: sent ?? draft.values, write, isSending, failure, send };
}

/** Fields with rules, for a draft. None may be undefined: it would go on showing what it had at first. */
export function useDraftFields<Values extends FieldValues>({
  values,
  write,
}: Pick<DraftForm<Values>, 'values' | 'write'>) {
  const form = useForm<Values>({ defaultValues: values as DefaultValues<Values>, mode: 'onTouched' });
  const handleChange = useEffectEvent(write);
  const { subscribe, getValues, setValue } = form;
  useEffect(
    () =>
      subscribe({
        formState: { values: true },
        callback: ({ values: now, name, type }) => {
          if (name && type === 'change') handleChange({ [name]: now[name] } as object as Partial<Values>);
        },
      }),
    [subscribe],
  );

  const follow = useEffectEvent(() => {
    for (const [name, value] of Object.entries(values) as [Path<Values>, PathValue<Values, Path<Values>>][]) {
      if (getValues(name) !== value) setValue(name, value);
    }
  });
  const shown = JSON.stringify(values);
  // biome-ignore lint/correctness/useExhaustiveDependencies: at their changes only
  useEffect(() => follow(), [shown]);
  return form;
}
