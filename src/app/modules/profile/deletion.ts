import { authedClient, readAnswer } from '@/platform/http';
import { wait } from '@/platform/wait';
import { showAlert } from '@/shared/feedback/alerts';
import { telling } from '@/shared/feedback/telling';
import { goBackTo } from '@/shared/navigation/openPage';
import { loadFrom } from '@/store/loadFrom';
import { orArrived } from '@/store/orArrived';
import { type AppThunk, serverOperation } from '@/store/serverOperation';

import { IsBeingDeleted, profileActions } from './actions';

export const DELETION = '/me/delete/check';

export const checkAccountDeletionStatus = (path: string) =>
  loadFrom(profileActions.checkDeletion, path, { none: false });

const UNEXPECTED = 'An unexpected error occurred submitting your request';
const RECEIVED =
  'We have received your request. Your account will automatically be deleted in 72 hours. All primary administrators ' +
  'on your account have also been notified of your request. Note: once your account has been deleted, it CANNOT be ' +
  'recovered.';

/** Requests the deletion of the account, or cancels it. */
export const requestDeletion =
  (isWanted: boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const change = serverOperation({
      actions: isWanted ? profileActions.submitDeletion : profileActions.cancelDeletion,
      ifRunning: 'skip',
      fallback: UNEXPECTED,
      noAnswer: UNEXPECTED,
      request: () =>
        orArrived(
          async () => {
            await (isWanted ? authedClient.delete('/me/delete') : authedClient.post('/me/delete/cancel'));
            return true;
          },
          async () => (readAnswer(IsBeingDeleted, await authedClient.get(DELETION)) === isWanted ? true : undefined),
        ),
    });
    const outcome = await dispatch(telling(change));
    if (outcome.status !== 'done') return;
    if (getState().shared.data.currentNavigation.name === 'Delete Account') goBackTo('Settings');
    await wait(600);
    void showAlert(
      'Delete Account',
      isWanted ? RECEIVED : 'Your account deletion request has successfully been cancelled.',
    );
  };
