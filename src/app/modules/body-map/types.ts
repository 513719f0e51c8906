import type { Day } from '@/shared/types';

export type BodyPartIssue = {
  id?: number;
  userId?: number; // absent before the first save
  bodyPart: string; // name of a region of the figure: "knees-left"
  issueType: 'pain' | 'soreness'; // sent in lower case, read in either
  severity: number; // 1 to 7
  reportedDate: Day;
  region?: string;
  status?: string;
  additionalNotes?: string; // at most 250 characters
};

export type BodyMapDayIssues = {
  currentIssues: BodyPartIssue[];
  /** Of days before, to be reported again. */
  previousIssues: BodyPartIssue[];
};
