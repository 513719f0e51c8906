/*
 * Serves the body map: one day's reports together with the latest earlier ones, and adding,
 * changing and removing reports in batches. The writing routes share batch, which handles the
 * members of a list one after another, and expectIssue, which checks a report before store puts it
 * in place. All routes work on the list that issuesOf fetches for the target user and the account.
 * Changes are made in that very list, by push and splice, so it has to be the stored one and not a
 * copy.
 */
import dayjs from 'dayjs';

import type { BodyMapDayIssues, BodyPartIssue } from '@/modules/body-map/types';
import type { BatchResult, Day } from '@/shared/types';

import { expectBody, number, oneOf, optional, text } from '../body';
import { Refusal, refuse } from '../refusal';
import { route, type SignedInRequest } from '../router';
import type { StoredIssue } from './bodyMap.demo';

const both = ['left', 'right'];
const ofOneView = 'chest obliques biceps quadriceps knees tibialis upper-back lower-back hip gluteal hamstring';
const ofBothViews = 'neck trapezius deltoids triceps forearm hands adductors calves ankles feet';
/**
 * Every part name that a report may carry, 66 in all: 4 written out, 11 × 2 with a side, such as
 * 'knees-left', and 10 × 4 with side and view, such as 'calves-right-back'.
 */
const bodyParts = new Set([
  ...['abs-upper', 'abs-lower', 'head-front', 'head-back'],
  ...ofOneView.split(' ').flatMap((part) => both.map((side) => `${part}-${side}`)),
  ...ofBothViews
    .split(' ')
    .flatMap((part) => both.flatMap((side) => [`${part}-${side}-front`, `${part}-${side}-back`])),
]);

const PREVIOUS_DAYS = 28;
const NOTE_LENGTH = 250;

type Asked = Pick<SignedInRequest, 'target' | 'organisation' | 'data' | 'body'>;

const issuesOf = ({ target, organisation, data }: Asked) => data.bodyIssues(target, organisation.accountCode);

/**
 * Splits the reports into those of the day itself and, for each other part, the newest one from
 * the 28 days before. For 2024-03-29 the earlier window runs from 2024-03-01 to 2024-03-28.
 */
function dayOf(date: Day, issues: StoredIssue[]): BodyMapDayIssues {
  const currentIssues = issues.filter(({ reportedDate }) => reportedDate === date);
  const first = dayjs(date).subtract(PREVIOUS_DAYS, 'day').format('YYYY-MM-DD');
  const newest = new Map<string, StoredIssue>();
  for (const issue of issues) {
    const { bodyPart, reportedDate } = issue;
    const isBefore = reportedDate >= first && reportedDate < date;
    // Days written as YYYY-MM-DD sort as text in order of time, and '' sorts before all of them,
    // so the first report of a part is taken. With `>=`, the later of two in the list wins when
    // they share a day.
    if (isBefore && reportedDate >= (newest.get(bodyPart)?.reportedDate ?? '')) newest.set(bodyPart, issue);
  }
  // A part reported on the day itself is not shown a second time with its older report.
  for (const { bodyPart } of currentIssues) newest.delete(bodyPart);
  return { currentIssues, previousIssues: [...newest.values()] };
}

/**
 * The fixed width matters, since dayOf compares days as plain text.
 */
const isDay = (value: unknown): value is Day => text(value) && /^\d{4}-\d\d-\d\d$/.test(value);
const isNote = (value: unknown): value is string | null =>
  value === null || (text(value) && value.length <= NOTE_LENGTH);
const isBodyPart = (value: unknown): value is string => text(value) && bodyParts.has(value);

const expectIssue = (body: unknown) =>
  expectBody<BodyPartIssue>(body, {
    id: optional(number),
    userId: optional(number),
    bodyPart: isBodyPart,
    issueType: oneOf('pain', 'soreness', null),
    severity: oneOf(1, 2, 3, 4, 5, 6, 7),
    reportedDate: isDay,
    region: optional(oneOf('Upper', 'Lower', 'Inner', 'Outer', null)),
    status: optional(oneOf('New Issue', 'Awaiting Assessment', 'Receiving Treatment', 'Rehabilitation', null)),
    additionalNotes: optional(isNote),
  });

/** Each member of the list by itself: one that is refused leaves the others alone. */
function batch<T>({ body }: Asked, handle: (one: unknown) => T): BatchResult<T> {
  if (!Array.isArray(body)) return refuse(400, 'A list was expected');
  const result: BatchResult<T> = { successful: [], errors: [] };
  for (const one of body) {
    try {
      result.successful.push(handle(one));
    } catch (error) {
      // Only a Refusal counts as the fault of a single member; any other error ends the whole
      // batch.
      if (!(error instanceof Refusal)) throw error;
      result.errors.push({ message: error.message });
    }
  }
  return result;
}

/**
 * Replaces `held` where it stands in the list, or appends a report under the next id. `held` must
 * be the very object from the list, because indexOf compares by identity.
 */
function store(asked: Asked, issue: BodyPartIssue, held: StoredIssue | undefined): StoredIssue {
  const issues = issuesOf(asked);
  const id = held?.id ?? ++asked.data.lastId;
  const none = { region: null, status: null, additionalNotes: null };
  // The order of the spreads counts: the report overrides the nulls, while id and userId come
  // last, so values sent in the body can't change whose report it is or which.
  const stored = { ...none, ...issue, id, userId: asked.target.id };
  if (held) issues.splice(issues.indexOf(held), 1, stored);
  else issues.push(stored);
  return stored;
}

const place = '{scope}/body-heat-map';

export const bodyMap = [
  route('GET', `${place}/:date`, (asked) => dayOf(asked.params.date, issuesOf(asked))),

  // A part has one report a day: another one takes its place.
  route('POST', place, (asked) =>
    batch(asked, (body) => {
      const issue = expectIssue(body);
      const isSame = (one: StoredIssue) => one.bodyPart === issue.bodyPart && one.reportedDate === issue.reportedDate;
      return store(asked, issue, issuesOf(asked).find(isSame));
    }),
  ),

  route('PUT', place, (asked) =>
    batch(asked, (body) => {
      const issue = expectIssue(body);
      const held = issuesOf(asked).find(({ id }) => id === issue.id);
      // Unlike POST, this never creates: an id that isn't in the list is refused, and `store` is
      // not reached.
      return store(asked, issue, held ?? refuse(404, 'This report is no longer there'));
    }),
  ),

  route('PATCH', place, (asked) =>
    batch(asked, (id) => {
      // The members of this list are bare ids, and each one removed is given back as its result.
      const issues = issuesOf(asked);
      const index = issues.findIndex((one) => one.id === id);
      if (index < 0) refuse(404, 'This report is no longer there');
      issues.splice(index, 1);
      return id as number;
    }),
  ),
];
