import { formatString } from '@/modules/body-map/formatString';
import { authedClient, readAnswer } from '@/platform/http';
import { readAs } from '@/platform/schema';
import { askWhichText } from '@/shared/drafts/askWhichText';
import { showAlert } from '@/shared/feedback/alerts';
import { today } from '@/shared/time/dates';
import type { BatchResult, Day } from '@/shared/types';
import { CHANGE, type Draft } from '@/store/drafts';
import { enqueue } from '@/store/enqueue';
import { orNone } from '@/store/loadFrom';
import { operationAnswered, waitingOperationsOf } from '@/store/network';
import { readBatch } from '@/store/readBatch';
import { Refusal, UNKNOWN_ERROR } from '@/store/serverFailure';
import { type AppThunk, type Operation, type StoreAccess, serverOperation } from '@/store/serverOperation';

import {
  bodyMapActions,
  dayRead,
  type HeldDay,
  inputBodyPartData,
  removeInputBodyPartData,
  setActiveDate,
  setConfirmClearSuggestions,
} from './actions';
import { changeOn, dayPath, type RemoveArgs, reportsPath, type Subject, type SubmitArgs } from './issues';
import { BodyMapDayIssues, type BodyPartIssue, SavedIssues } from './types';

const refusal = (errors: BatchResult['errors']) => new Refusal(errors[0]?.message || UNKNOWN_ERROR);

async function readDay(path: string): Promise<HeldDay> {
  const ask = async () => readAnswer(BodyMapDayIssues, await authedClient.get(path));
  return { ...(await orNone(ask, { currentIssues: [], previousIssues: [] })), path };
}

async function issuesOn(path: string, { dispatch }: StoreAccess) {
  const day = await readDay(path);
  dispatch(dayRead(day));
  return day.currentIssues;
}

export const fetchBodyMapDataByDate = (path: string) =>
  serverOperation({ actions: bodyMapActions.fetchDay, question: path, request: () => readDay(path) });

/**
 * Loads the day again after a change, if it still shows. A running load may not know of the change, and is replaced.
 */
const reload =
  (path: string): AppThunk =>
  (dispatch, getState) => {
    if (getState().bodyMap.data.day.asked === path) void dispatch(fetchBodyMapDataByDate(path));
  };

/** The key of what is entered in the form of a body part. */
export const reportKey = (path: string, bodyPart: string) => `${path}/${bodyPart}`;

/** The parts of a change, by which the queue keeps changes of the same part in order. */
const aboutParts = (path: string, issues: Pick<BodyPartIssue, 'bodyPart'>[]) =>
  Object.fromEntries(issues.map(({ bodyPart }) => [reportKey(path, bodyPart), formatString(bodyPart) ?? '']));

export const saveIssue = (subject: Subject, issue: SubmitArgs['issue']) =>
  enqueue('submitBodyMapData', {
    ...subject,
    issue,
    about: aboutParts(dayPath(subject, issue.reportedDate), [issue]),
  });

/** Queues what stands in the form and empties it, so that a second press saves nothing. */
export const saveReport =
  (subject: Subject, reportedDate: Day, bodyPart: string): AppThunk =>
  (dispatch, getState) => {
    const path = dayPath(subject, reportedDate);
    const key = reportKey(path, bodyPart);
    const { days, userInputs } = getState().bodyMap.data;
    const entered = userInputs[key];
    if (entered?.severity === undefined) return;
    const issue = { ...entered, bodyPart, reportedDate, severity: entered.severity };
    dispatch(saveIssue(subject, issue));
    dispatch(removeInputBodyPartData(key));
    // A suggestion that was used doesn't come back, not even when its report is removed.
    const used = days[path]?.previousIssues.filter((one) => one.bodyPart === bodyPart) ?? [];
    dispatch(setConfirmClearSuggestions(used.map(({ id }) => id)));
    // The day of the report stays in view.
    dispatch(setActiveDate(reportedDate === today() ? null : reportedDate));
  };

/** Reports whose writer has chosen between two notes. He is not asked again at each try to send one. */
const chosen = new WeakMap<SubmitArgs['issue'], Draft>();

/** Saves what was entered over the service's present report. Only the queue runs it. */
export const submitBodyMapData =
  ({ issue, ...subject }: SubmitArgs): Operation =>
  async (dispatch, getState, extra) => {
    const path = dayPath(subject, issue.reportedDate);
    const outcome = await serverOperation({
      actions: bodyMapActions.submit,
      acrossAccounts: true,
      fallback: UNKNOWN_ERROR,
      request: async (store) => {
        // The phone may not have loaded the day, and somebody else may have reported the part meanwhile.
        const held = (await issuesOn(path, store)).findLast(({ bodyPart }) => bodyPart === issue.bodyPart);
        const { over, ...entered } = issue;
        const begun = chosen.get(issue) ?? { id: CHANGE, values: entered, over };
        const draft = await askWhichText(begun, held ?? {}, `Your note on ${formatString(issue.bodyPart)}`);
        store.stopIfOver();
        chosen.set(issue, draft);
        const whole: BodyPartIssue = held
          ? { ...held, ...draft.values, id: held.id }
          : { issueType: 'pain', ...entered };
        const method = held ? 'put' : 'post';
        const { data } = await authedClient[method](reportsPath(subject), [whole]);
        const { errors = [] } = readAs(SavedIssues, data) ?? {};
        if (errors.length) throw refusal(errors);
        return { path, issue: whole };
      },
    })(dispatch, getState, extra);
    if (outcome.status === 'failed') {
      void showAlert(`${formatString(issue.bodyPart)} could not be saved`, outcome.text);
      const isOutdated = waitingOperationsOf(getState()).some((operation) => {
        const { saved, removed } = changeOn(path, operation);
        return (saved !== issue && saved?.bodyPart === issue.bodyPart) || removed?.includes(issue.bodyPart);
      });
      if (!isOutdated) {
        const { bodyPart, reportedDate: _, ...values } = issue;
        const key = reportKey(path, bodyPart);
        // Back into the form, under what was entered there since.
        dispatch(inputBodyPartData({ key, values: { ...values, ...getState().bodyMap.data.userInputs[key] } }));
      }
    }
    if (outcome.status !== 'waiting') dispatch(reload(path));
    return outcome;
  };

/** Only the queue runs it. */
export const removeBodyMapData =
  ({ issues, date, ...subject }: RemoveArgs): Operation =>
  async (dispatch, getState, extra) => {
    const path = dayPath(subject, date);
    const bodyParts = issues.map(({ bodyPart }) => bodyPart);
    const outcome = await serverOperation({
      actions: bodyMapActions.remove,
      acrossAccounts: true,
      fallback: UNKNOWN_ERROR,
      request: async (store) => {
        // Only the service knows their ids: a save was on its way, or somebody else has reported the part anew.
        const found = (await issuesOn(path, store)).filter(({ bodyPart }) => bodyParts.includes(bodyPart));
        const ids = found.flatMap(({ id }) => id ?? []);
        if (ids.length) {
          const { successful, errors } = readBatch(await authedClient.patch(`${reportsPath(subject)}/`, ids), ids);
          // Reports that are gone already need no removal.
          if (successful.length < ids.length && (await issuesOn(path, store)).some(({ id }) => id && ids.includes(id)))
            throw refusal(errors);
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
    const saves = waitingOperationsOf(getState()).filter((operation) => {
      const { saved } = changeOn(path, operation);
      return issues.some(({ bodyPart }) => bodyPart === saved?.bodyPart);
    });
    // By part, as a report without an id here may have reached the service.
    const removed = issues.map(({ bodyPart }) => ({ bodyPart }));
    dispatch(enqueue('removeBodyMapData', { ...subject, date, issues: removed, about: aboutParts(path, issues) }));
    for (const save of saves) dispatch(operationAnswered(save));
  };
