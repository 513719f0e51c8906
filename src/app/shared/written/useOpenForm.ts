import { useEffect, useEffectEvent, useState } from 'react';
import { type DefaultValues, type FieldValues, type Path, type PathValue, useForm } from 'react-hook-form';

import { showAlert } from '../feedback/alerts';
import { useIsMounted } from '../useIsMounted';
import { useOneAtATime } from '../useOneAtATime';
import type { Sending } from './sendWritten';
import type { WrittenForm } from './useWritten';

/**
 * For a form that stays open until the answer: it shows what it has sent, and why that was refused. After it has closed an
 * alert tells a refusal, and the answer closes no other form.
 */
export function useOpenForm<Values extends object>(written: WrittenForm<Values>, onDone = () => {}) {
  const { isRunning: isSending, run } = useOneAtATime();
  const [failure, setFailure] = useState<string>();
  const [sent, setSent] = useState<Values>();
  const [isBack, setBack] = useState(false);
  const isOpen = useIsMounted();

  const send = ({ arriving, ...sending }: Sending<Values>) =>
    run(async () => {
      setFailure(undefined);
      const media = await arriving;
      // A photo that could not be uploaded: the user has been told.
      if ((arriving && !media) || written.isGone()) return;
      if (media) written.write({ media } as object);
      setSent({ ...written.values, ...(media && { media }) });
      const tell = (text: string) => (isOpen.current ? setFailure(text) : void showAlert('Error', text));
      const { status } = await written.send({ tell, ...sending });
      setSent(undefined);
      if (status !== 'done') setBack(true);
      else if (isOpen.current) onDone();
    });
  /** What came back without an answer may be found to have arrived (`useArrived`): the form then closes, too. */
  const discard = () => {
    written.discard();
    if (isBack && isOpen.current) onDone();
  };
  /** What is entered meanwhile would show nowhere, and stand in the next form. */
  const write: typeof written.write = isSending ? () => undefined : written.write;
  const { entered, tried } = written;
  return { values: sent ?? written.values, entered, tried, write, discard, isSending, failure, send };
}

/** Fields with rules, for what is written. None may be undefined: it would go on showing what it had at first. */
export function useWrittenFields<Values extends FieldValues>({
  values,
  write,
}: Pick<WrittenForm<Values>, 'values' | 'write'>) {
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
