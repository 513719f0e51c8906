import { sharedList } from '@/shared/sharedList';

type Words = {
  title?: string;
  message?: string;
  confirm: string;
  /** Without it the alert has only one button. */
  cancel?: string;
  isDestructive?: boolean;
  /** A press beside it is no answer. */
  mustAnswer?: boolean;
};

type AlertRequest = Words & { answer: (isConfirmed: boolean) => void; answered: Promise<boolean> };

/** Shown one at a time, the oldest first. */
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

/** For alerts that the app brings up by itself. If the same one is already waiting, it is not shown twice. */
export function askOnce(words: Words): Promise<boolean> {
  const names = ['title', 'message', 'cancel'] as const;
  const same = alerts.items().find((other) => names.every((name) => other[name] === words[name]));
  return same ? same.answered : ask(words);
}

/** Resolves when the user has pressed "OK". */
export async function showAlert(title: string, message?: string): Promise<void> {
  await askOnce({ title, message, confirm: 'OK' });
}

/** Answers every open question with no: the next user must not decide it. What only tells something stays. */
export function endQuestions() {
  for (const { cancel, answer } of alerts.items()) if (cancel) answer(false);
}

type Question = Partial<Words>;

/** Asks the user before something is done. */
export const confirm = ({ confirm = 'OK', cancel = 'Cancel', ...question }: Question): Promise<boolean> =>
  ask({ ...question, confirm, cancel });
