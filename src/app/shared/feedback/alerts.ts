import { sharedList } from '@/shared/ui/sharedList';

type Words = {
  title?: string;
  message?: string;
  confirm: string;
  /** Absent: there is nothing to choose. */
  cancel?: string;
  isDestructive?: boolean;
};

type AlertRequest = Words & { answer: (isConfirmed: boolean) => void; answered: Promise<boolean> };

/** Shown one at a time, the first in front. */
export const alerts = sharedList<AlertRequest>();

function ask(words: Words) {
  let resolve: (isConfirmed: boolean) => void;
  const request: AlertRequest = {
    ...words,
    answered: new Promise((done) => {
      resolve = done;
    }),
    answer(isConfirmed) {
      alerts.change((waiting) => waiting.filter((other) => other !== request));
      resolve(isConfirmed);
    },
  };
  alerts.change((waiting) => [...waiting, request]);
  return request.answered;
}

/** Resolves when the user has pressed "OK". Asked for again while it waits, an alert is still shown once. */
export async function showAlert(title: string, message?: string): Promise<void> {
  const same = alerts.items().find((other) => other.title === title && other.message === message && !other.cancel);
  await (same ? same.answered : ask({ title, message, confirm: 'OK' }));
}

type Question = Partial<Words>;

/** Asks before something is done. */
export const confirm = ({ confirm = 'OK', cancel = 'Cancel', ...question }: Question): Promise<boolean> =>
  ask({ ...question, confirm, cancel });
