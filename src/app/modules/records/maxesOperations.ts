import { authedClient, recordOf, rowsOf } from '@/platform/http';
import { settings } from '@/platform/settings';
import { showAlert } from '@/shared/feedback/alerts';
import type { Day } from '@/shared/types';
import { actingPath, actingUserId } from '@/store/actingUser';
import { loadFrom } from '@/store/loadFrom';
import { type Earlier, orArrived } from '@/store/orArrived';
import type { RootState } from '@/store/rootReducer';
import { failureText } from '@/store/serverFailure';
import { type AppThunk, type Outcome, type StoreAccess, serverOperation } from '@/store/serverOperation';
import { type Member, userPath } from '@/store/userPath';

import { type ChangedMax, maxesActions } from './maxesActions';
import type { CreateMaxRequest, MaxHistoryEntry } from './types';

type Load = AppThunk<Promise<Outcome<unknown>>>;
type Change = AppThunk<Promise<Outcome<unknown>>>;

// ---- what shows

/** Of the type that is chosen. This form is also for the user's own. */
export function userMaxesPath(state: RootState): string | undefined {
  const userId = actingUserId(state);
  const { accountCode } = state.auth.data.currentUser;
  if (userId === undefined) return undefined;
  return `/accounts/${accountCode}/users/${userId}/exercises/maxes?type=${state.maxes.data.selectedExerciseType}`;
}

/** Of one exercise. Its history lies below it. */
export function maxPath(state: RootState, exerciseId: number): string | undefined {
  const path = actingPath(state);
  return path && `${path}/exercises/${exerciseId}/maxes`;
}

export const getMaxesForUser =
  (path: string): Load =>
  async (dispatch) => {
    const outcome = await dispatch(loadFrom(maxesActions.fetchUserMaxes, path));
    if (outcome.status === 'failed' && outcome.failure.reason) void showAlert('Error', outcome.failure.reason);
    return outcome;
  };

export const getMaxHistory = (path: string) => loadFrom(maxesActions.fetchHistory, path);
export const getMaxForExercise = (path: string) => loadFrom(maxesActions.fetchMax, path, { read: recordOf });
export const getExerciseDetails = (path: string) => loadFrom(maxesActions.fetchDetails, path, { read: recordOf });

// ---- changes

/** Whose max of which exercise. A change keeps that, whoever is chosen before its answer comes. */
export type MaxSubject = { userId: number; exerciseId: number };

const readPath = ({ userId, exerciseId }: MaxSubject, currentUser: Member) =>
  `${userPath(currentUser, userId)}/exercises/${exerciseId}/maxes`;

const readHistory = async (path: string, query = '') =>
  rowsOf<MaxHistoryEntry>(await authedClient.get(`${path}/history${query}`));

/** Loads again what is shown of the subject, and nothing in the place of anything else. */
function reload(subject: MaxSubject, path: string, { dispatch, getState }: StoreAccess, hasNewMax = false) {
  const { maxHistory, selectedMax, userMaxes } = getState().maxes.data;
  const { accountCode } = getState().auth.data.currentUser;
  const history = `${path}/history`;
  if (hasNewMax && maxHistory.asked?.startsWith(history)) void dispatch(getMaxHistory(`${history}?limit=10`));
  if (selectedMax.asked === path) void dispatch(getMaxForExercise(path));
  // Exercises that are linked to this one follow it.
  if (userMaxes.asked?.startsWith(`/accounts/${accountCode}/users/${subject.userId}/`)) {
    void dispatch(loadFrom(maxesActions.fetchUserMaxes, userMaxes.asked));
  }
}

async function told(change: Promise<Outcome<unknown>>) {
  const outcome = await change;
  if (outcome.status === 'failed') {
    const { failure } = outcome;
    void showAlert('Error', failureText(failure, failure.isUnanswered ? undefined : 'An Unknown Error Occurred'));
  }
  return outcome;
}

/** A change of one entry. `isDone`: whether the history shows that it has arrived. */
const changeMax =
  (
    actions: typeof maxesActions.setActive,
    word: 'active' | 'archive',
    isDone: (entry: MaxHistoryEntry | undefined) => boolean,
  ) =>
  (subject: MaxSubject, id: number): Change =>
  (dispatch, getState) => {
    const { currentUser } = getState().auth.data;
    const path = readPath(subject, currentUser as Member);
    const changed: ChangedMax = { path, id };
    // Never the user's own form.
    const { userId, exerciseId } = subject;
    const writePath = `/accounts/${currentUser.accountCode}/users/${userId}/exercises/${exerciseId}/maxes/${id}/${word}`;
    return told(
      dispatch(
        serverOperation({
          actions,
          place: path,
          ifRunning: 'wait',
          request: () =>
            orArrived(
              async () => {
                await authedClient.put(writePath);
                return changed;
              },
              async () => (isDone((await readHistory(path)).find((entry) => entry.id === id)) ? changed : undefined),
            ),
          next: (_, store) => reload(subject, path, store),
        }),
      ),
    );
  };

export const setMaxAsActive = changeMax(maxesActions.setActive, 'active', (entry) => Boolean(entry?.isCurrentMax));
export const setMaxAsArchived = changeMax(maxesActions.archive, 'archive', (entry) => entry === undefined);

export type NewMax = { day: Day; isCurrent: boolean; values: Record<string, number> };

export const createMaxRecordForExercise =
  (subject: MaxSubject, { day, isCurrent, values }: NewMax, earlier?: Earlier): Change =>
  (dispatch, getState) => {
    const { currentUser } = getState().auth.data;
    const path = readPath(subject, currentUser as Member);
    const { maxHistory } = getState().maxes.data;
    // What an earlier try has made may show there already.
    const known = !earlier && maxHistory.of?.startsWith(path) ? (maxHistory.data ?? []).map(({ id }) => id) : [];
    const body: CreateMaxRequest = {
      dateSet: day,
      setCurrentMax: isCurrent,
      client_id: settings.clientId,
      client_secret: settings.clientSecret,
      ...values,
    };
    const isNew = ({ id, rawValue, isCurrentMax }: MaxHistoryEntry) =>
      !known.includes(id) && Object.values(values).includes(rawValue) && (isCurrentMax || !isCurrent);
    return told(
      dispatch(
        serverOperation({
          actions: maxesActions.create,
          request: () =>
            orArrived(
              async () => (await authedClient.post<unknown>(path, body)).data,
              async () => (await readHistory(path, `?dateRangeStart=${day}&dateRangeEnd=${day}`)).find(isNew),
              earlier,
            ),
          next: (_, store) => reload(subject, path, store, true),
        }),
      ),
    );
  };
