import { authedClient, recordOf } from '@/platform/http';
import { showAlert } from '@/shared/feedback/alerts';
import { formatString } from '@/shared/formatString';
import type { BatchResult, Day } from '@/shared/types';
import { enqueue } from '@/store/enqueue';
import { loadFrom } from '@/store/loadFrom';
import { operationAnswered, waitingOperationsOf } from '@/store/network';
import { Refusal } from '@/store/serverFailure';
import { type AppThunk, type Outcome, serverOperation } from '@/store/serverOperation';
import { CHANGE, sendingEnded, writtenKey } from '@/store/written';

import { bodyMapActions } from './actions';
import { changeOn, dayPath, type RemoveArgs, reportsPath, type Subject, type SubmitArgs } from './issues';
import type { BodyMapDayIssues, BodyPartIssue } from './types';

type Change = AppThunk<Promise<Outcome<unknown>>>;

const UNKNOWN = 'An Unknown Error Occurred';
const refusal = (errors: BatchResult['errors']) => new Refusal(errors[0]?.message || UNKNOWN);

const readDay = (answer: Parameters<typeof recordOf<BodyMapDayIssues>>[0]) =>
  recordOf(answer, 'currentIssues', 'previousIssues');

export const fetchBodyMapDataByDate = (path: string) =>
  loadFrom(bodyMapActions.fetchDay, path, { read: (answer) => ({ ...readDay(answer), path }) });

/** After a change, while the day shows. A load that is on its way may not know of the change, and is replaced. */
const reload =
  (path: string): AppThunk =>
  (dispatch, getState) => {
    if (getState().bodyMap.data.day.asked === path) void dispatch(fetchBodyMapDataByDate(path));
  };

/** What the form of a body part writes. */
export const reportThing = (path: string, bodyPart: string) => `${path}/${bodyPart}`;

/** Saves one report: a new one, or one that the service knows. Only the queue runs it. */
export const submitBodyMapData =
  ({ issue, ...subject }: SubmitArgs): Change =>
  async (dispatch, getState, extra) => {
    const path = dayPath(subject, issue.reportedDate);
    const isKnown = issue.id !== undefined;
    const outcome = await serverOperation({
      actions: isKnown ? bodyMapActions.update : bodyMapActions.submit,
      acrossAccounts: true,
      fallback: UNKNOWN,
      request: async () => {
        const method = isKnown ? 'put' : 'post';
        const answer = await authedClient[method]<BatchResult<BodyPartIssue>>(reportsPath(subject), [issue]);
        const { successful, errors } = recordOf(answer, 'successful');
        const [saved] = successful;
        if (errors?.length || !saved) throw refusal(errors ?? []);
        return { path, issue: saved };
      },
    })(dispatch, getState, extra);
    if (outcome.status === 'failed') {
      void showAlert(`${formatString(issue.bodyPart)} could not be saved`, outcome.text);
      const isOutdated = waitingOperationsOf(getState()).some((operation) => {
        const { saved, removed } = changeOn(path, operation);
        return (saved !== issue && saved?.bodyPart === issue.bodyPart) || removed?.includes(issue.bodyPart);
      });
      if (!isOutdated) {
        const { id: _, userId: __, bodyPart, reportedDate: ___, ...values } = issue;
        const key = writtenKey(subject.currentUser, reportThing(path, bodyPart));
        dispatch(sendingEnded({ key, back: { id: CHANGE, values } }));
      }
    }
    if (outcome.status !== 'waiting') dispatch(reload(path));
    return outcome;
  };

/** Only the queue runs it. */
export const removeBodyMapData =
  ({ issues, date, ...subject }: RemoveArgs): Change =>
  async (dispatch, getState, extra) => {
    const path = dayPath(subject, date);
    const bodyParts = issues.map(({ bodyPart }) => bodyPart);
    const held = async () => readDay(await authedClient.get(path)).currentIssues;
    const outcome = await serverOperation({
      actions: bodyMapActions.remove,
      acrossAccounts: true,
      fallback: UNKNOWN,
      request: async () => {
        // The id of one whose save was on its way is known to the service alone.
        const isKnown = issues.every(({ id }) => id !== undefined);
        const found = isKnown ? issues : (await held()).filter(({ bodyPart }) => bodyParts.includes(bodyPart));
        const ids = found.map(({ id }) => id);
        if (ids.length) {
          const answer = await authedClient.patch<BatchResult>(`${reportsPath(subject)}/`, ids);
          const { errors } = recordOf(answer, 'successful');
          // What is gone already needs no removal.
          if (errors?.length && (await held()).some(({ id }) => ids.includes(id))) throw refusal(errors);
        }
        return { path, bodyParts };
      },
    })(dispatch, getState, extra);
    if (outcome.status === 'failed') {
      void showAlert(`${bodyParts.map(formatString).join(', ')} could not be removed`, outcome.text);
    }
    if (outcome.status !== 'waiting') dispatch(reload(path));
    return outcome;
  };

/** Removes reports, and the saves that still wait for them. */
export const removeIssues =
  (subject: Subject, date: Day, issues: BodyPartIssue[]): AppThunk =>
  (dispatch, getState) => {
    const path = dayPath(subject, date);
    const waiting = waitingOperationsOf(getState());
    const saves = waiting.filter((operation) => {
      const { saved } = changeOn(path, operation);
      return issues.some(({ bodyPart }) => bodyPart === saved?.bodyPart);
    });
    // Only the first that waits can have been sent.
    const sent = saves.find((operation) => operation === waiting[0]);
    const sentPart = sent && changeOn(path, sent).saved?.bodyPart;
    const known = issues.filter(({ id, bodyPart }) => id !== undefined || bodyPart === sentPart);
    if (known.length) {
      const removed = known.map(({ id, bodyPart }) => ({ id, bodyPart }));
      dispatch(enqueue('removeBodyMapData', { ...subject, date, issues: removed }));
    }
    for (const save of saves) dispatch(operationAnswered(save));
  };
