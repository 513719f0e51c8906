import type { MediaItem } from '@/shared/types';

import type { EntryFormSubject } from './actions';
import type { JournalEntryRecord } from './types';

/** What stands in the form of an entry. Without a title the service names it. */
export type EntryValues = { title: string | null; body: string; media: MediaItem[]; isOpen: boolean };

/** The title that the service gives an entry without one. The form shows it as empty. */
const UNNAMED = 'Journal Entry';

export const valuesOf = ({ title, body, media, private: isPrivate }: JournalEntryRecord): EntryValues => ({
  title: title === UNNAMED ? null : title,
  body: body ?? '',
  media,
  isOpen: !isPrivate,
});

/** As they are sent. */
export const textsOf = ({ title, body }: Partial<EntryValues>) => ({
  ...(typeof title === 'string' && { title }),
  ...(body !== undefined && { body }),
});

/** What a form writes: an entry, or the next one of a journal or of a workout item. */
export function draftKeyOf(subject: EntryFormSubject) {
  if ('entry' in subject) return `/journals/entries/${subject.entry.id}`;
  const { page, link } = subject;
  return `new journal entry ${JSON.stringify([page === 'My Journal' ? page : page.athleteId, link])}`;
}
