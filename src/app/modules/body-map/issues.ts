import { createSelector } from '@reduxjs/toolkit';

import type { Day } from '@/shared/types';
import { type WaitingOperation, waitingOperationsOf } from '@/store/network';
import type { RootState } from '@/store/rootReducer';
import { type Member, userPath } from '@/store/userPath';

import type { BodyPartIssue, EnteredIssue } from './types';

/** Whose reports these are. */
export type Subject = { currentUser: Member; userId: number };
export type SubmitArgs = Subject & { issue: EnteredIssue };
export type RemoveArgs = Subject & { date: Day; issues: Pick<BodyPartIssue, 'bodyPart'>[] };

export const reportsPath = ({ currentUser, userId }: Subject) => `${userPath(currentUser, userId)}/body-heat-map`;
export const dayPath = (subject: Subject, date: Day) => `${reportsPath(subject)}/${date}`;

/** What a waiting operation will save or remove on a day. */
export function changeOn(path: string, { name, args }: WaitingOperation) {
  if (name === 'submitBodyMapData') {
    const { issue, ...subject } = args as unknown as SubmitArgs;
    if (dayPath(subject, issue.reportedDate) === path) return { saved: issue };
  }
  if (name === 'removeBodyMapData') {
    const { issues, date, ...subject } = args as unknown as RemoveArgs;
    if (dayPath(subject, date) === path) return { removed: issues.map(({ bodyPart }) => bodyPart) };
  }
  return {};
}

/** Lays a change over the reports: a part has one report a day. */
export function withIssue(issues: BodyPartIssue[], issue: BodyPartIssue) {
  const isThere = issues.some(({ bodyPart }) => bodyPart === issue.bodyPart);
  return isThere
    ? issues.map((one) => (one.bodyPart === issue.bodyPart ? { ...one, ...issue } : one))
    : [...issues, issue];
}

/** Two people may have reported a part at once. The later one counts. */
const oneOfEach = (issues: BodyPartIssue[]) => [...new Map(issues.map((issue) => [issue.bodyPart, issue])).values()];

const NONE: BodyPartIssue[] = [];

/** The reports of a day: the service's last answer, with the changes that still wait laid over it. */
export const shownIssues: (state: RootState, path: string | undefined) => BodyPartIssue[] = createSelector(
  [
    waitingOperationsOf,
    ({ bodyMap }: RootState, path: string | undefined) => bodyMap.data.days[path ?? '']?.currentIssues ?? NONE,
    (_: RootState, path: string | undefined) => path,
  ],
  (waiting, answered, path) =>
    waiting.reduce((issues, operation) => {
      const { saved, removed } = changeOn(path ?? '', operation);
      if (saved) return withIssue(issues, saved);
      return removed ? issues.filter(({ bodyPart }) => !removed.includes(bodyPart)) : issues;
    }, oneOfEach(answered)),
);
