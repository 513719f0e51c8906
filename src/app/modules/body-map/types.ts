import { id, list, maybe, number, record, type TypeOf, text } from '@/platform/schema';

/** It is sent back whole: what stands only in the type stays as the service had it, null too. */
export const BodyPartIssue = record({
  id: maybe(id),
  userId: maybe(id), // absent before the first save
  bodyPart: text, // name of a region of the figure: "knees-left"
  severity: number, // 1 to 7
  reportedDate: text, // a day
});
export type BodyPartIssue = TypeOf<typeof BodyPartIssue> & {
  issueType?: 'pain' | 'soreness' | null; // sent in lower case, read in either
  region?: string | null;
  status?: string | null;
  additionalNotes?: string | null; // at most 250 characters
};

/** What was entered of a report. The rest of it stays as the service has it. */
export type EnteredIssue = Pick<BodyPartIssue, 'bodyPart' | 'reportedDate' | 'severity'> &
  Partial<Pick<BodyPartIssue, 'issueType' | 'region' | 'status' | 'additionalNotes'>> & {
    /** The notes as they were when their change was begun. */
    over?: { additionalNotes: string };
  };

/** Not all of it yet. */
export type Entered = Partial<Omit<EnteredIssue, 'bodyPart' | 'reportedDate'>>;

export const BodyMapDayIssues = record({
  currentIssues: list<BodyPartIssue>(BodyPartIssue),
  previousIssues: list<BodyPartIssue>(BodyPartIssue), // of days before, to be reported again
});
export interface BodyMapDayIssues extends TypeOf<typeof BodyMapDayIssues> {}

/** The answer to a save. */
export const SavedIssues = record({ errors: list(record({ message: text })) });
