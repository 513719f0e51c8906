import { confirm } from '../feedback/alerts';

/** A text was changed elsewhere while the user changed it, too. Resolves to whether his own one counts. */
export const askWhichText = (name: string): Promise<boolean> =>
  confirm({
    title: 'Changed Elsewhere',
    message: `${name} was begun on an older text, which has been changed elsewhere since. Which one do you want to keep?`,
    confirm: 'Mine',
    cancel: 'The Newer One',
  });
