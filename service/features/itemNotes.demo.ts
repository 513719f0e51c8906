import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';

import type { JournalEntryRecord } from '@/modules/journal/types';
import type { Day, MediaItem } from '@/shared/types';

import type { Person } from '../people';
import type { PerAthlete } from '../perAthlete';
import type { StoredEntry } from './journal.demo';
import type { CalendarDay } from './workouts.demo';

dayjs.extend(advancedFormat);

/** A journal entry that belongs to a workout item. */
export type ItemNote = StoredEntry &
  Pick<JournalEntryRecord, 'media' | 'associatedWorkoutAssignedId' | 'associatedSaveDataId'>;

const squatPicture: MediaItem = {
  id: 911,
  type: 'IMAGE',
  mediaUrl: '/files/media/squat.jpg',
  mediaKey: 'media/squat.jpg',
  thumbnailUrl: null,
  thumbnailKey: null,
  title: 'Depth on the last rep',
};

const squatVideo: MediaItem = {
  id: 912,
  type: 'VIDEO',
  mediaUrl: '/files/media/squat.mp4',
  mediaKey: 'media/squat.mp4',
  thumbnailUrl: '/files/media/squat.jpg',
  thumbnailKey: 'media/squat.jpg',
  title: 'Set 4',
};

const notes: { daysAgo: number; body: string; media?: MediaItem[] }[] = [
  { daysAgo: 0, body: 'Goal for today: knees out on the way up, above all in set 4.' },
  {
    daysAgo: 7,
    body: 'All sets clean. The belt helped on the last one.\nNext week five more pounds?',
    media: [squatPicture, squatVideo],
  },
  { daysAgo: 21, body: 'Slept badly, moved slowly. Still got every rep.' },
];

const ANN = 12;

/** What Ann wrote about her squats. */
export function demoItemNotes(person: Person, workouts: PerAthlete<CalendarDay[]>, today: Day): ItemNote[] {
  if (person.id !== ANN) return [];
  return notes.map(({ daysAgo, body, media = [] }, index) => {
    const date = dayjs(today).subtract(daysAgo, 'day');
    const day = workouts(person, 500).find((one) => one.date === date.format('YYYY-MM-DD'));
    const squat = day?.items.find(({ title }) => title === 'Back Squat');
    return {
      id: 901 + index,
      accountCode: 500,
      userId: ANN,
      writerId: ANN,
      title: 'Back Squat',
      body,
      private: false,
      createdAt: date.format('MMMM Do, YYYY'),
      media,
      associatedWorkoutAssignedId: squat?.id ?? null,
      associatedSaveDataId: null,
    };
  });
}
