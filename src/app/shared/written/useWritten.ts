import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { randomId } from '@/platform/randomId';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';
import type { Outcome } from '@/store/serverOperation';
import { CHANGE, inForm, isSame, layered, type Piece, pieceWritten, underWay, writtenKey } from '@/store/written';

import { useCustomNetworkStatus } from '../useCustomNetworkStatus';
import { type Sending, sendWritten } from './sendWritten';

type Change<Values> = Partial<Values> | ((before: Values) => Partial<Values>);
export type WrittenForm<Values extends object> = ReturnType<typeof useWritten<Values>>;

const differing = (values: object, below: object) =>
  Object.entries(values).filter(([name, value]) => !isSame(value, below[name as keyof object]));

/**
 * The values of a form. What is entered lives in the store until it has arrived (`store/written.ts`), so the form may close
 * at any time. `held` is the empty form or, with `isChange`, the thing as the service has it. Of a change only what differs
 * is kept and sent: all else follows the newest version.
 */
export function useWritten<Values extends object>(thing: string, held: Values, { isChange = false } = {}) {
  const dispatch = useAppDispatch();
  const writer = useCurrentUser();
  const key = writtenKey(writer, thing);
  const pieces = useAppSelector(({ written }) => written[key]);

  const read = (now: Piece[] = []) => {
    const below: Values = isChange ? { ...held, ...layered(underWay(now)) } : held;
    // A photo that could not be uploaded may leave an empty piece, which must not hide another.
    const piece = inForm(isChange ? now : now.filter(({ values }) => differing(values, held).length));
    return { piece, below, values: { ...below, ...piece?.values } };
  };
  const newId = () => (isChange ? CHANGE : randomId());
  const shown = read(pieces);
  /** What shows has been thrown away by now, or has been found to be with the service. */
  const isGone = () => shown.piece !== undefined && !dispatch((_, getState) => read(getState().written[key]).piece);

  const write = (change: Change<Values>) =>
    dispatch((_, getState) => {
      const { piece, below, values: before } = read(getState().written[key]);
      const changed = { ...before, ...(typeof change === 'function' ? change(before) : change) };
      const entered = differing(changed, below);
      const values = isChange || !entered.length ? Object.fromEntries(entered) : changed;
      const started: object = { ...below, ...piece?.over };
      const over = Object.fromEntries(entered.map(([name]) => [name, started[name as keyof object]]));
      dispatch(pieceWritten({ key, piece: { id: newId(), ...piece, values, ...(isChange && { over }) } }));
    });

  /** Hands over what was entered: the form holds nothing new from now on. */
  const send = (sending: Sending<Values>) =>
    dispatch(async (_, getState): Promise<Outcome<unknown>> => {
      if (isGone()) return { status: 'skipped' };
      const { piece, values: all } = read(getState().written[key]);
      const values = isChange ? (piece?.values ?? {}) : all;
      return dispatch(sendWritten({ ...sending, writer, thing, piece: { id: newId(), ...piece, values } }));
    });

  /** The writer throws away what stands in the form. */
  const discard = () =>
    dispatch((_, getState) => {
      const { piece } = read(getState().written[key]);
      if (piece) dispatch(pieceWritten({ key, piece: { ...piece, values: {} } }));
    });

  // What was left half changed would bring an old text back, if another phone has saved a newer one since.
  const [atFirst] = useState(pieces);
  const changedSince = differing(shown.piece?.over ?? {}, shown.below);
  const isOutdated = pieces === atFirst && changedSince.some(([, text]) => typeof text === 'string');
  const drop = useEffectEvent(discard);
  useEffect(() => {
    if (isOutdated) drop();
  }, [isOutdated]);

  return {
    values: shown.values,
    entered: shown.piece?.values as Partial<Values> | undefined,
    tried: shown.piece?.tried,
    isGone,
    write,
    send,
    discard,
  };
}

/**
 * For the form of a new thing: what was on its way when the app ended, or the connection, may have arrived. It is looked
 * for, by the `request` that would send it, and then no longer stands in the form.
 */
export function useArrived<Values extends object>(
  { entered, tried, discard }: Pick<WrittenForm<Values>, 'entered' | 'tried' | 'discard'>,
  request: Sending<Values>['request'],
) {
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  // What has been changed since is looked for when it is sent.
  const since = isSame(tried?.values, entered) ? tried?.at : undefined;
  const now = useRef(entered);
  useEffect(() => {
    now.current = entered;
  }, [entered]);
  const seek = useEffectEvent(async (at: number) => {
    const sought = entered ?? {};
    const { status } = await request(sought, { at, isSoughtOnly: true });
    // It may have become something else meanwhile.
    if (status === 'done' && isSame(now.current, sought)) discard();
  });
  useEffect(() => {
    if (since !== undefined && !offlineOrOfflineModeOn) void seek(since);
  }, [since, offlineOrOfflineModeOn]);
}

type Sent<Values> = { id: string; values: Partial<Values> };

/** What is on its way, oldest first: for where it shows. */
export function useSent<Values extends object>(thing: string) {
  const key = writtenKey(useCurrentUser(), thing);
  return underWay(useAppSelector(({ written }) => written[key])) as Sent<Values>[];
}

/** All that is being changed of a thing, for where that shows. */
export const useSentChanges = <Values extends object>(thing: string): Partial<Values> =>
  layered(useSent<Values>(thing));
