import { authedClient, readAnswer } from '@/platform/http';
import { list, readAs } from '@/platform/schema';
import { settings } from '@/platform/settings';
import { showAlert } from '@/shared/feedback/alerts';
import type { Day } from '@/shared/types';
import { type Creation, creation } from '@/store/creation';
import { deletion } from '@/store/deletion';
import { isOverdue, shown } from '@/store/loaded';
import { loadFrom } from '@/store/loadFrom';
import { orArrived } from '@/store/orArrived';
import type { RootState } from '@/store/rootReducer';
import { UNKNOWN_ERROR } from '@/store/serverFailure';
import { type AppThunk, type Operation, serverOperation } from '@/store/serverOperation';
import type { Member } from '@/store/userPath';

import { type ChangedMax, maxesActions } from './maxesActions';
import { heldHistory, history, type MaxSubject, subjectPath } from './maxPaths';
import { type CreateMaxRequest, MaxHistoryEntry } from './types';

// ---- what shows

/** Loads the maxes. If there is nothing to show, an alert gives the service's reason, but not at each further try. */
export const getMaxesForUser =
  (path: string): Operation =>
  async (dispatch, getState) => {
    const held = () => getState().maxes.data.userMaxes;
    const isFurtherTry = isOverdue(held(), path);
    const outcome = await dispatch(loadFrom(maxesActions.fetchUserMaxes, path));
    const reason = outcome.status === 'failed' && outcome.failure.reason;
    if (reason && !isFurtherTry && !shown(held(), path)) void showAlert('Error', reason);
    return outcome;
  };

export const getMaxHistory = (path: string) => loadFrom(maxesActions.fetchHistory, path, { none: [] });
export const getMaxForExercise = (path: string) =>
  loadFrom(maxesActions.fetchMax, path, { none: { value: null, unitName: '' } });
export const getExerciseDetails = (path: string) => loadFrom(maxesActions.fetchDetails, path);

// ---- changes

/** Loads again what shows of the subject, and nothing else. */
const reload =
  ({ userId }: MaxSubject, path: string, entries?: string): AppThunk =>
  (dispatch, getState) => {
    const { maxHistory, selectedMax, userMaxes } = getState().maxes.data;
    const { accountCode } = getState().auth.data.currentUser;
    if (maxHistory.asked?.startsWith(path + history.all)) void dispatch(getMaxHistory(entries ?? maxHistory.asked));
    if (selectedMax.asked === path) void dispatch(getMaxForExercise(path));
    // Maxes of linked exercises change with it.
    if (userMaxes.asked?.startsWith(`/accounts/${accountCode}/users/${userId}/`)) {
      void dispatch(loadFrom(maxesActions.fetchUserMaxes, userMaxes.asked));
    }
  };

const readHistory = async (path: string) => readAnswer(list(MaxHistoryEntry), await authedClient.get(path));

/** The entry as the service has it now, if it does. */
const findMax = async ({ path, id }: ChangedMax) =>
  (await readHistory(path + history.all)).find((one) => one.id === id);

/** Changes one entry, after all earlier changes of these maxes. */
const changeMax =
  (change: (changed: ChangedMax, writePath: string) => Operation) =>
  (subject: MaxSubject, id: number): Operation =>
  (dispatch, getState, { operations }) => {
    const { currentUser } = getState().auth.data;
    const path = subjectPath(subject, currentUser as Member);
    // The user's own maxes have the same path as others'.
    const { userId, exerciseId } = subject;
    const writePath = `/accounts/${currentUser.accountCode}/users/${userId}/exercises/${exerciseId}/maxes/${id}`;
    return operations.inTurn(path, async () => {
      const outcome = await dispatch(change({ path, id }, writePath));
      // Somebody else may have archived it.
      const isGone = outcome.status === 'failed' && outcome.failure.response?.status === 404;
      if (outcome.status === 'done' || isGone) dispatch(reload(subject, path));
      return outcome;
    });
  };

export const setMaxAsActive = changeMax((changed, writePath) =>
  serverOperation({
    actions: maxesActions.setActive,
    fallback: UNKNOWN_ERROR,
    request: async () => {
      const isDone = async () => (await findMax(changed))?.isCurrentMax || undefined;
      await orArrived<unknown>(() => authedClient.put(`${writePath}/active`), isDone);
      return changed;
    },
  }),
);

export const setMaxAsArchived = changeMax((changed, writePath) =>
  deletion({
    actions: maxesActions.archive,
    fallback: UNKNOWN_ERROR,
    paths: [writePath],
    remove: () => authedClient.put(`${writePath}/archive`),
    look: () => findMax(changed),
    result: changed,
  }),
);

type NewMax = { day: Day; isCurrent: boolean; values: Record<string, number> };

/** The highest id so far: a max that is added from now on has a higher one. */
export const lastMaxId =
  (subject: MaxSubject): AppThunk<number> =>
  (_, getState) => {
    const { auth, maxes } = getState();
    const held = heldHistory(subjectPath(subject, auth.data.currentUser as Member), maxes.data.maxHistory);
    return Math.max(0, ...held.map(({ id }) => id));
  };

export function createMaxRecordForExercise(subject: MaxSubject, { day, isCurrent, values }: NewMax): Creation {
  const pathIn = (state: RootState) => subjectPath(subject, state.auth.data.currentUser as Member);
  const body: CreateMaxRequest = {
    dateSet: day,
    setCurrentMax: isCurrent,
    client_id: settings.clientId,
    client_secret: settings.clientSecret,
    ...values,
  };
  const { send, ...rest } = creation({
    actions: maxesActions.create,
    fallback: UNKNOWN_ERROR,
    mark: lastMaxId(subject),
    send: async ({ getState }) => {
      const path = pathIn(getState());
      const entry = readAs(MaxHistoryEntry, (await authedClient.post(path, body)).data);
      return { path, entry: entry?.value ? entry : undefined };
    },
    look: async ({ since }, { getState }) => {
      const path = pathIn(getState());
      const entry = (await readHistory(path + history.between(day, day))).find(
        ({ id, rawValue, isCurrentMax }) =>
          id > since && Object.values(values).includes(rawValue) && (isCurrentMax || !isCurrent),
      );
      return entry && { path, entry };
    },
    next: ({ path }, store) => store.dispatch(reload(subject, path, path + history.lastTen)),
  });
  // Waits for earlier changes of the same maxes.
  const inTurn =
    (operation: Operation): Operation =>
    (dispatch, getState, { operations }) =>
      operations.inTurn(pathIn(getState()), () => dispatch(operation));
  return { ...rest, send: (since) => inTurn(send(since)) };
}
