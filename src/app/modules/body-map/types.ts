import type { Day } from '@/shared/types';

export type BodyPartIssue = {
  id?: number;
  userId?: number; // absent before the first save
  bodyPart: string; // name of a region of the figure: "knees-left"
  issueType?: 'pain' | 'soreness' | null; // sent in lower case, read in either
  severity: number; // 1 to 7
  reportedDate: Day;
  region?: string | null;
  status?: string | null;
  additionalNotes?: string | null; // at most 250 characters
};

/** What was entered of a report. The rest of it stays as the service has it. */
export type EnteredIssue = Pick<BodyPartIssue, 'bodyPart' | 'reportedDate' | 'severity'> &
  Partial<Pick<BodyPartIssue, 'issueType' | 'region' | 'status' | 'additionalNotes'>>;

export type BodyMapDayIssues = {
  currentIssues: BodyPartIssue[];
  /** Of days before, to be reported again. */
  previousIssues: BodyPartIssue[];
};
