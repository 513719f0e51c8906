import { randomId } from '@/platform/randomId';
import type { Earlier } from '@/store/orArrived';
import type { AppThunk, Operation, Outcome } from '@/store/serverOperation';
import type { Member } from '@/store/userPath';
import { CHANGE, inForm, isSame, type Piece, pieceWritten, sendingEnded, underWay, writtenKey } from '@/store/written';

import { showAlert } from '../feedback/alerts';
import type { MediaItem } from '../types';

export type Sending<Values> = {
  /**
   * Gets what was entered: of a change what differs, of a new thing all. An `earlier` try may have arrived (`orArrived`).
   */
  request: (entered: Partial<Values>, earlier?: Earlier) => Promise<Outcome<unknown>>;
  /** The media, some of them still on their way: `attachments.handOver()`. */
  arriving?: Promise<MediaItem[] | undefined>;
  /** Says why it is back. */
  tell?: (text: string) => void;
  /** New things go out in their order, and one that comes back brings those behind it along. Changes always do. */
  isInTurn?: boolean;
  /** Stands for the time at which it sets out, where its feature compares something else. */
  mark?: () => number;
};

type Args<Values> = Sending<Values> & { writer: Partial<Member>; thing: string; piece: Piece };

const NOT_SENT =
  'You have changed the organisation meanwhile. What you wrote was not sent: it waits where you wrote it.';

const ARRIVED =
  'The first version has arrived after all. What you have changed since was not sent: it waits where you wrote it.';

/** Sends what a form held. Until it has arrived it is under way; if it does not arrive it is back in the form. */
export const sendWritten =
  <Values extends object>({
    writer,
    thing,
    piece,
    request,
    arriving,
    tell = (text) => void showAlert('Error', text),
    isInTurn = false,
    mark = Date.now,
  }: Args<Values>): Operation =>
  async (dispatch, getState, { operations }) => {
    const key = writtenKey(writer, thing);
    const sending = randomId();
    const pieces = () => getState().written[key] ?? [];
    const before = isInTurn ? underWay(pieces()).at(-1)?.id : undefined;
    const end = (back?: Piece) => dispatch(sendingEnded({ key, sending, back }));

    const run = async (piece: Piece): Promise<Outcome<unknown>> => {
      const isLeftBehind = pieces().some(({ id, sending: isUnderWay }) => id === before && !isUnderWay);
      const media = await arriving;
      const whole = media ? { ...piece, values: { ...piece.values, media } } : piece;
      const now = getState().auth.data.currentUser;
      const isElsewhere = key !== writtenKey(now, thing);
      const hasStopped = !pieces().some((one) => one.sending === sending);
      if (hasStopped || isLeftBehind || isElsewhere || (arriving && !media)) {
        end(whole);
        // All else has been told.
        if (isElsewhere && !isLeftBehind && now.id === writer.id) tell(NOT_SENT);
        return { status: 'skipped' };
      }
      const earlier = piece.id === CHANGE ? undefined : piece.tried;
      const tried = earlier ?? { at: mark(), values: whole.values };
      // Then only the earlier version is looked for: its writer may not want both.
      const isSoughtOnly = !isSame(tried.values, whole.values);
      dispatch(pieceWritten({ key, piece: { ...whole, sending, tried } }));
      const outcome = await request(tried.values, earlier && { at: earlier.at, isSoughtOnly });
      if (outcome.status === 'failed') {
        const { failure, text } = outcome;
        // A service that fails has not said either that nothing has arrived.
        const isUnknown = failure.isUnanswered || (failure.response?.status ?? 0) >= 500;
        if (isSoughtOnly && !isUnknown) return run({ ...whole, tried: undefined });
        end({ ...whole, tried: isUnknown ? tried : undefined });
        tell(text);
      } else if (isSoughtOnly) {
        end({ ...whole, tried: undefined });
        if (outcome.status === 'done') tell(ARRIVED);
        return { status: 'skipped' };
      } else end();
      return outcome;
    };
    dispatch(pieceWritten({ key, piece: { ...piece, sending } }));
    return isInTurn || piece.id === CHANGE ? operations.inTurn(key, () => run(piece)) : run(piece);
  };

/** The writer throws away what stands in the form of a thing. */
export const discardWritten =
  (thing: string): AppThunk =>
  (dispatch, getState) => {
    const key = writtenKey(getState().auth.data.currentUser, thing);
    const piece = inForm(getState().written[key]);
    if (piece) dispatch(pieceWritten({ key, piece: { ...piece, values: {} } }));
  };
