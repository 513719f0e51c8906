/*
 * Provides two demo tests, both taken the day before `today` by the same user.
 */
import dayjs from 'dayjs';

import type { ImportedIntegration } from '@/modules/workouts/types';
import type { Day } from '@/shared/types';

/**
 * The attempts of the metrics belong together by position: the second value of each is from the
 * second attempt. The first metric matters most, since `importedData.ts` picks the best attempt by
 * it.
 */
export type ImportedTest = Omit<ImportedIntegration, 'latestTimestampOfTestForTheDay'> & {
  userId: number;
  accountCode: number;
  date: Day;
  /** "4:05 pm" */
  time: string;
  /** By the name of the metric, a value for each attempt. */
  metrics: Record<string, number[]>;
};

const ANN = 12;

export function demoImportedTests(today: Day): ImportedTest[] {
  // Shared by both tests, so they appear together in the summary of that day.
  const yesterday = { userId: ANN, accountCode: 500, date: dayjs(today).subtract(1, 'day').format('YYYY-MM-DD') };
  return [
    {
      ...yesterday,
      id: 1,
      logo: '/files/logos/jump-mat.svg',
      testName: 'Countermovement Jump',
      integrationName: 'Jump Mat',
      testType: 'Jump/Countermovement',
      time: '4:05 pm',
      metrics: { 'Jump Height (cm)': [41.2, 43.6, 42.9], 'Contact Time': [0.31, 0.28, 0.29] },
    },
    {
      ...yesterday,
      id: 2,
      logo: '/files/logos/light-gate.svg',
      testName: '30 m Sprint with Flying Start',
      integrationName: 'Light Gate',
      testType: 'Sprint 30 m',
      time: '4:40 pm',
      metrics: { 'Time (s)': [3.62, 3.58, 3.6], 'Top Speed (m/s)': [8.7, 8.9, 8.8] },
    },
  ];
}
