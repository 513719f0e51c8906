import { createAction, createReducer } from '@reduxjs/toolkit';

import { thingAt } from './loaded';
import type { RootState } from './rootReducer';
import { foundGone, stateRestored, submitLogoutFulfilled, submitLogoutStart } from './sharedActions';
import type { Member } from './userPath';

/** What its writer has entered, and the service doesn't have yet. */
export type Piece = {
  /** Made for each new thing. */
  id: string;
  values: object;
  /** Of a change: what stood there when it was begun. */
  over?: object;
  /** On its way: the name of this sending. */
  sending?: string;
  /** What it was when it set out, for as long as that may have arrived. `at`: the time, or what its feature compares. */
  tried?: { at: number; values: object };
  /** What it was written for is gone: it stays where it still shows, until the app ends. */
  isInVain?: boolean;
};
/** The id of every piece that changes an existing thing. Such pieces lie over the thing, the newest on top. */
export const CHANGE = 'change';

/**
 * By writer, organisation and thing, oldest first. It outlives the form, the page, the session and the app. What the
 * service has is named by its place there: "/feed/posts/3", and "/feed/posts/3/comments" for a new comment on it.
 */
export type Written = Record<string, Piece[]>;

export const writtenKey = ({ id, accountCode }: Partial<Member>, thing: string) => `${id} ${accountCode} ${thing}`;

const isOfUse = (pieces: Piece[]) => pieces.some(({ isInVain }) => !isInVain);
/** Whether the signed-in user has written something that the service doesn't have yet. */
export const hasWritten = ({ written, auth }: RootState) =>
  Object.entries(written).some(([key, pieces]) => key.startsWith(`${auth.data.currentUser.id} `) && isOfUse(pieces));

export const isSame = (one: unknown, other: unknown) => one === other || JSON.stringify(one) === JSON.stringify(other);
export const layered = (pieces: Pick<Piece, 'values'>[]): object =>
  Object.assign({}, ...pieces.map(({ values }) => values));
export const underWay = (pieces: Piece[] = []) => pieces.filter(({ sending }) => sending);

/** What stands in the form: the newest that is not under way. */
export function inForm(pieces: Piece[] = []): Piece | undefined {
  const open = pieces.filter(({ sending }) => !sending);
  const newest = open.at(-1);
  return newest && { ...newest, values: layered(open.filter(({ id }) => id === newest.id)) };
}

/** The form has changed: the piece replaces the one with its id. An empty piece only removes that one. */
export const pieceWritten = createAction<{ key: string; piece: Piece }>('PIECE_WRITTEN');
/** A sending is over. What has not arrived comes back (`back`), behind what was entered since. */
export const sendingEnded = createAction<{ key: string; sending?: string; back?: Piece }>('SENDING_ENDED');

/** The first one has not arrived. So what stood below the others when they were begun may never be with the service. */
const withBack = ([back, ...others]: Piece[]): Piece[] =>
  back ? [back, ...others.map(({ over: _, ...piece }) => piece)] : [];

/** The pieces when no answer will come any more: what was under way goes back below what was entered since. */
function stoppedPieces(pieces: Piece[]): Piece[] {
  const back = underWay(pieces).map(({ sending: _, ...piece }) => piece);
  return withBack([...(back[0]?.id === CHANGE ? back : back.reverse()), ...pieces.filter(({ sending }) => !sending)]);
}
/** The app or the session has ended. */
const stopped = (written: Written): Written =>
  Object.fromEntries(Object.entries(written).map(([key, pieces]) => [key, stoppedPieces(pieces)]));

export const writtenReducer = createReducer<Written>({}, (builder) => {
  const put = (state: Written, key: string, pieces: Piece[]) => {
    state[key] = pieces.filter(({ values, sending }) => sending || Object.keys(values).length);
    if (!state[key].length) delete state[key];
  };
  builder
    .addCase(pieceWritten, (state, { payload: { key, piece } }) => {
      const pieces = state[key] ?? [];
      const isSending = (one: Piece) => one.sending !== undefined && one.sending === piece.sending;
      const others = pieces.filter(({ id, sending }) => sending || id !== piece.id);
      put(
        state,
        key,
        pieces.some(isSending) ? pieces.map((one) => (isSending(one) ? piece : one)) : [...others, piece],
      );
    })
    .addCase(sendingEnded, (state, { payload: { key, sending, back } }) => {
      const pieces = state[key] ?? [];
      const others = pieces.filter((piece) => !sending || piece.sending !== sending);
      // A sign-out, for instance, has brought it back already.
      if (sending && others.length === pieces.length) return;
      if (!back) return put(state, key, others);
      const newer = layered(others.filter(({ id }) => id === back.id));
      const values = Object.fromEntries(Object.entries(back.values).filter(([name]) => !(name in newer)));
      const isInVain = pieces.find((piece) => piece.sending === sending)?.isInVain;
      put(state, key, withBack([{ ...back, values, isInVain }, ...others]));
    })
    .addCase(foundGone, (state, { payload: { path } }) => {
      const { list, id } = thingAt(path);
      const isOfIt = (key: string) => list && `${key}/`.includes(` ${list}/${id}/`);
      for (const [key, pieces] of Object.entries(state)) {
        if (isOfIt(key)) for (const piece of pieces) piece.isInVain = true;
      }
    })
    .addCase(submitLogoutFulfilled, stopped)
    .addCase(stateRestored, (_, { payload: { written = {} } }) =>
      stopped(Object.fromEntries(Object.entries(written).filter(([, pieces]) => isOfUse(pieces)))),
    )
    .addCase(submitLogoutStart, (state, { payload: userId }) => {
      for (const key of Object.keys(state)) if (key.startsWith(`${userId} `)) delete state[key];
    });
});
