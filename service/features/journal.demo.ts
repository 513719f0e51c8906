import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';

import type { JournalEntryRecord } from '@/modules/journal/types';

import { hoursBefore } from '../dates';

dayjs.extend(advancedFormat);

export type StoredEntry = Pick<JournalEntryRecord, 'id' | 'title' | 'body' | 'private' | 'createdAt'> & {
  accountCode: number;
  /** In whose journal it is. */
  userId: number;
  writerId: number;
};

export const demoJournal = (now: Date): StoredEntry[] => {
  const entry = (id: number, hours: number, writerId: number, title: string, body: string): StoredEntry => ({
    id,
    accountCode: 500,
    userId: 12,
    writerId,
    title,
    body,
    private: false,
    createdAt: dayjs(hoursBefore(now, hours)).format('MMMM Do, YYYY'),
  });
  return [
    entry(1, 4, 12, 'Morning run', 'Easy five miles around the lake. Legs felt light.'),
    entry(2, 28, 7, 'Strong week', 'Depth of the squat is where we want it. Keep the tempo.'),
  ];
};
