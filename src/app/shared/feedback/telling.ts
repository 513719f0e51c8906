import type { Operation, Outcome } from '@/store/serverOperation';

import { showAlert } from './alerts';
import { showNotice } from './notices';

/**
 * Runs what the user has asked for, and shows an alert if it fails. Operations themselves show none: whoever dispatches
 * them for a user does it this way.
 */
export const telling =
  <Result>(operation: Operation<Result>, title = 'Error'): Operation<Result> =>
  async (dispatch) => {
    const outcome = await dispatch(operation);
    if (outcome.status === 'failed') void showAlert(title, outcome.text);
    return outcome;
  };

/** After a failed refresh: the old data stay on the screen, and a notice says so. */
export function tellIfStale(outcomes: Outcome<unknown>[]) {
  const failed = outcomes.find((outcome) => outcome.status === 'failed');
  if (failed) showNotice({ text: 'This could not be refreshed', detail: failed.text, look: 'warning', ms: 3000 });
}
