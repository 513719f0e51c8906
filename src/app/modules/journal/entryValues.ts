import type { MediaItem } from '@/shared/types';

import type { EntryFormSubject } from './actions';
import type { JournalEntryRecord } from './types';

/** The values of an entry form. Without a title the service names the entry. */
export type EntryValues = { title: string | null; body: string; media: MediaItem[]; isOpen: boolean };

/** The title that the service gives an entry without one. The form shows it as empty. */
const UNNAMED = 'Journal Entry';

export const valuesOf = ({ title, body, media, private: isPrivate }: JournalEntryRecord): EntryValues => ({
  title: title === UNNAMED ? null : title,
  body,
  media,
  isOpen: isPrivate === false,
});

/** What to send of these values, but for the media. */
export const requestOf = ({ title, body, isOpen }: Partial<EntryValues>) => ({
  ...(typeof title === 'string' && { title }),
  ...(body !== undefined && { body }),
  ...(isOpen !== undefined && { private: !isOpen }),
});

/** The key of a form's draft: of an entry, or of the next one in a journal or for a workout item. */
export function draftKeyOf(subject: EntryFormSubject) {
  if ('entry' in subject) return `/journals/entries/${subject.entry.id}`;
  const { page, link } = subject;
  return `new journal entry ${JSON.stringify([page === 'My Journal' ? page : page.athleteId, link])}`;
}
