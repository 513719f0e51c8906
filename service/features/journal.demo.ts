import dayjs from 'dayjs';
import utc from 'dayjs/plugin/utc';

import type { JournalEntryRecord } from '@/modules/journal/types';
import type { Day, MediaItem } from '@/shared/types';

import { hoursBefore } from '../dates';
import type { Person } from '../people';
import type { PerAthlete } from '../perAthlete';
import type { DemoMedia } from './media.demo';
import type { CalendarDay } from './workouts.demo';

dayjs.extend(utc);

export type StoredComment = { id: number; userId: number; text: string; medium: MediaItem | null; at: Date };

export type StoredEntry = Pick<
  JournalEntryRecord,
  'id' | 'title' | 'body' | 'private' | 'media' | 'associatedWorkoutAssignedId' | 'associatedSaveDataId'
> & {
  accountCode: number;
  /** In whose journal it is. */
  userId: number;
  writerId: number;
  day: Day;
  /** Newest first. */
  comments: StoredComment[];
};

const [COLE, ANN, BEN] = [7, 12, 13] as const;

type Given = Partial<StoredEntry> & Pick<StoredEntry, 'id' | 'userId' | 'day' | 'title' | 'body'>;

export const newEntry = (given: Given): StoredEntry => ({
  accountCode: 500,
  writerId: given.userId,
  private: false,
  media: [],
  comments: [],
  associatedWorkoutAssignedId: null,
  associatedSaveDataId: null,
  ...given,
});

const mention = (id: number, name: string) => `[u=${id}|${name}]&nbsp;`;

type Demo = {
  now: Date;
  today: Day;
  media: DemoMedia;
  people: Person[];
  workouts: PerAthlete<CalendarDay[]>;
};

/** Newest first. */
export function demoJournal(demo: Demo): StoredEntry[] {
  const entries = [...annsEntries(demo), ...annsSquats(demo), ...othersEntries(demo)];
  return entries.sort((a, b) => (a.day < b.day ? 1 : a.day > b.day ? -1 : 0));
}

const daysAgo = (today: Day, count: number): Day => dayjs.utc(today).subtract(count, 'day').format('YYYY-MM-DD');

function annsEntries({ now, today, media }: Demo): StoredEntry[] {
  const comment = (id: number, hours: number, userId: number, text: string, medium: MediaItem | null = null) => ({
    id,
    userId,
    text,
    medium,
    at: hoursBefore(now, hours),
  });
  return [
    newEntry({
      id: 1,
      userId: ANN,
      day: today,
      title: 'Morning run',
      body: 'Easy five miles around the lake. Legs felt light.\nThe route: https://www.example.com/routes/lake',
      media: [media.lake, media.squatVideo, media.cheer],
      comments: [
        comment(3, 1, COLE, '', media.wellDone),
        comment(2, 2, ANN, `Thanks ${mention(COLE, 'Cole Hart')}, and this is what came after.`, media.breakfast),
        comment(1, 3, COLE, 'Nice and easy, just what we said. #recovery'),
      ],
    }),
    newEntry({
      id: 2,
      userId: ANN,
      writerId: COLE,
      day: daysAgo(today, 1),
      title: 'Strong week',
      body: 'Depth of the squat is where we want it. Keep the tempo.',
    }),
    newEntry({
      id: 3,
      userId: ANN,
      writerId: COLE,
      day: daysAgo(today, 2),
      title: 'For the next block',
      body: 'Right hip drops late in the set. Look at it before adding weight.',
      private: true,
    }),
    newEntry({
      id: 4,
      userId: ANN,
      day: daysAgo(today, 3),
      title: 'slept badly',
      body: 'Four hours. Nobody needs to know.',
      private: true,
    }),
    newEntry({
      id: 5,
      userId: COLE,
      day: daysAgo(today, 2),
      title: 'Plan for the throwers',
      body: 'Two weeks of volume, then test the clean.',
    }),
  ];
}

/** What Ann wrote about her squats, today, and one and three weeks ago. */
function annsSquats({ today, media, people, workouts }: Demo): StoredEntry[] {
  const ann = people.find(({ id }) => id === ANN);
  if (!ann) return [];
  const notes: { ago: number; body: string; media?: MediaItem[] }[] = [
    { ago: 0, body: 'Goal for today: knees out on the way up, above all in set 4.' },
    {
      ago: 7,
      body: 'All sets clean. The belt helped on the last one.\nNext week five more pounds?',
      media: [media.squat, media.squatVideo],
    },
    { ago: 21, body: 'Slept badly, moved slowly. Still got every rep.' },
  ];
  return notes.map(({ ago, ...note }, index) => {
    const day = daysAgo(today, ago);
    const items = workouts(ann, 500).find(({ date }) => date === day)?.items;
    const squat = items?.find(({ title }) => title === 'Back Squat');
    return newEntry({
      id: 901 + index,
      userId: ANN,
      day,
      title: 'Back Squat',
      associatedWorkoutAssignedId: squat?.id ?? null,
      ...note,
    });
  });
}

const texts: [title: string, body: string][] = [
  ['Bench day', 'Moved fast. One more rep was there.'],
  ['Sore shoulders', 'Warm-up took longer than usual. Fine after that.'],
  ['New shoes', 'Heels stay down now.'],
  ['Journal Entry', 'Felt strong today.'],
  ['After practice', 'Tired legs, good mood. Early night.'],
  ['Sprints', 'Six by sixty. The last two were honest work.'],
  ['Food', 'Breakfast before lifting makes all the difference.'],
];

/** One from each of the others, so that all of them together fill more than a page. */
function othersEntries({ today, media, people }: Demo): StoredEntry[] {
  return people
    .filter(({ id }) => id === BEN || id > 100)
    .map(({ id }, index) => {
      const [title = '', body = ''] = texts[index % texts.length] ?? [];
      return newEntry({
        id: 1000 + index,
        userId: id,
        day: daysAgo(today, Math.floor(index / 4)),
        title,
        body,
        private: index % 17 === 5,
        media: index % 9 === 4 ? [media.track, media.barbell] : [],
      });
    });
}
