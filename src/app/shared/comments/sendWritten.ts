import { showAlert } from '@/shared/feedback/alerts';
import { keepUnsent } from '@/shared/state/actions';
import type { MediaItem } from '@/shared/types';
import type { AppThunk, Outcome } from '@/store/serverOperation';

type Sending<Written> = {
  /** Says what was written: what could not be sent waits there. */
  key: string;
  written: Written;
  /** What is attached, some of it perhaps still on its way: `attachments.settled()`. */
  arriving: Promise<MediaItem[] | undefined>;
  send: (whole: Written & { medium?: MediaItem }) => Promise<Outcome<unknown>>;
};

/** Sends what a form held that has closed or emptied. If that fails the user is told, and `useUnsent` gives it back. */
export const sendWritten =
  <Written extends object>({ key, written, arriving, send }: Sending<Written>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const whose = () => [getState().auth.data.currentUser.id, getState().auth.data.currentUser.accountCode].join();
    const writer = whose();
    const keep = (values: object) => {
      if (whose() === writer) dispatch(keepUnsent({ key, values }));
    };
    const media = await arriving;
    if (whose() !== writer) return;
    // The user has been told that it did not arrive.
    if (!media) return keep(written);
    const whole = { ...written, medium: media[0] };
    const outcome = await send(whole);
    if (outcome.status !== 'failed') return;
    keep(whole);
    void showAlert('Error', outcome.text);
  };
