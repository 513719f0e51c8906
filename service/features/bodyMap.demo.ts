/*
 * Supplies the body map reports that one user starts with in one account, and an empty list for
 * everybody else. Their dates are counted back from the given day.
 */
import dayjs from 'dayjs';

import type { BodyPartIssue } from '@/modules/body-map/types';
import type { Day } from '@/shared/types';

import type { Person } from '../people';

export type StoredIssue = BodyPartIssue & { id: number; userId: number };

/**
 * Has reports in account 500 alone, with the ids 12001 to 12005: 12 × 1000 + index + 1.
 */
const ANN = 12;

/**
 * Fields left out here become null, because each entry is spread over those defaults. With today
 * at 2024-03-07, the 6 becomes a report of 2024-03-01.
 */
const annsIssues: [daysAgo: number, issue: Omit<BodyPartIssue, 'reportedDate'>][] = [
  [
    0,
    {
      bodyPart: 'knees-left',
      issueType: 'pain',
      severity: 5,
      region: 'Inner',
      status: 'Receiving Treatment',
      additionalNotes: 'Hurts on the stairs, not on the bike.',
    },
  ],
  [0, { bodyPart: 'calves-right-back', issueType: 'pain', severity: 3 }],
  [0, { bodyPart: 'quadriceps-right', issueType: 'soreness', severity: 2 }],
  [6, { bodyPart: 'lower-back-left', issueType: 'soreness', severity: 4 }],
  [8, { bodyPart: 'deltoids-right-front', issueType: 'pain', severity: 6, status: 'Awaiting Assessment' }],
];

/** Oldest first. */
export const demoIssues = ({ id: userId }: Person, accountCode: number, today: Day): StoredIssue[] =>
  userId === ANN && accountCode === 500
    ? annsIssues.map(([daysAgo, issue], index) => ({
        region: null,
        status: null,
        additionalNotes: null,
        ...issue,
        id: userId * 1000 + index + 1,
        userId,
        reportedDate: dayjs(today).subtract(daysAgo, 'day').format('YYYY-MM-DD'),
      }))
    : [];
