import type { DayBasedProgram } from '@/modules/workouts/types';

import { hoursBefore } from '../dates';
import type { Person } from '../people';
import {
  accessory,
  bodyweight,
  circuit,
  effort,
  lift,
  type NewItem,
  questionnaire,
  type Strength,
  session,
  tickOff,
  training,
  warmUp,
} from './plannedItems.demo';
import type { Training } from './training';
import { enterUsualResults } from './usualResult.demo';
import { hasPlan, strengthOf } from './workouts.demo';

export type ProgramDay = Training & {
  trueDayNum: number;
  trueWeekNum: number;
  weekTitle: string;
  dayTitle: string;
  relativeDisplayDayNum: number;
  /** Set by hand. Otherwise what was entered decides. */
  mark?: 'Completed' | 'Skipped';
};

export type Program = Pick<DayBasedProgram, 'dayBasedProgramId' | 'programName' | 'description' | 'media'> & {
  days: ProgramDay[];
  isMarkedCompleted: boolean;
};

type PlannedDay = { title?: string; items: NewItem[] };
type Plan = Pick<DayBasedProgram, 'programName' | 'description' | 'media'> & { weeks: Record<string, PlannedDay[]> };

const winterStrength = (strength: Strength): Plan => ({
  programName: 'Winter Strength',
  description:
    'Two weeks of lifting before the indoor season, three sessions a week with a day off between them. The loads follow your current maxes. If a session feels heavy twice in a row, repeat the week.',
  weeks: {
    'Week 1: Find Your Rhythm': [
      {
        title: 'Squat and Pull',
        items: [
          warmUp('5 minutes of skipping, 10 glute bridges, 10 squats without weight.'),
          lift(
            strength,
            'Front Squat',
            [
              [65, 5],
              [70, 5],
              [75, 5],
            ],
            120,
            { tempo: '3-1-X-0' },
          ),
          bodyweight('Pull-Up', [5, 5, 5]),
        ],
      },
      {
        title: 'Press and Hinge',
        items: [
          lift(
            strength,
            'Bench Press',
            [
              [65, 6],
              [70, 6],
              [75, 5],
            ],
            120,
          ),
          accessory(strength, 'Romanian Deadlift', 3, 8),
          circuit('Trunk Circuit', 3, 10),
        ],
      },
      {
        title: 'Full Body',
        items: [
          session('Lifts', true, [
            lift(
              strength,
              'Power Clean',
              [
                [60, 3],
                [65, 3],
                [70, 3],
              ],
              150,
            ),
            accessory(strength, 'Reverse Lunge', 3, 8),
          ]),
          session('Finish', false, [
            tickOff('Sled Sprint', '6 × 20 m, walk back'),
            questionnaire('Session Rating', [effort(1)]),
          ]),
        ],
      },
    ],
    'Week 2: Add Load': [
      {
        title: 'Squat and Pull',
        items: [
          lift(
            strength,
            'Front Squat',
            [
              [70, 5],
              [75, 5],
              [80, 3],
            ],
            150,
            { tempo: '2-1-X-0' },
          ),
          bodyweight('Pull-Up', [6, 6, 5]),
        ],
      },
      {
        title: 'Press and Hinge',
        items: [
          lift(
            strength,
            'Bench Press',
            [
              [70, 5],
              [75, 5],
              [80, 4],
            ],
            150,
          ),
          accessory(strength, 'Hip Thrust', 3, 8),
        ],
      },
      {
        title: 'Test Yourself',
        items: [
          lift(
            strength,
            'Power Clean',
            [
              [70, 3],
              [80, 2],
              [90, 1],
            ],
            180,
          ),
          questionnaire('Session Rating', [effort(1)]),
        ],
      },
    ],
  },
});

const lakeRuns: Plan = {
  programName: 'Lake Runs',
  description: 'Easy mileage for the weeks without a track. Run by feel and leave the watch at home.',
  media: { mediaUrl: '/files/media/lake.jpg' },
  weeks: {
    'Week 1': [
      { title: 'Half the Lake', items: [warmUp('Walk for five minutes, then start slower than you want to.'), lap(1)] },
      { items: [lap(2)] },
    ],
    'Week 2': [{ title: 'All the Way Round', items: [lap(3)] }],
  },
};

const backToJumping: Plan = {
  programName: 'Back to Jumping',
  description: 'Three short sessions after an ankle sprain. Stop at the first sharp pain.',
  weeks: {
    'Week 1': [
      { title: 'Land Softly', items: [circuit('Trunk Circuit', 2, 10), tickOff('Step-Up', '3 × 10, no weight')] },
      { title: 'Small Hops', items: [circuit('Med-Ball Throw', 3, 5), tickOff('Reverse Lunge', '3 × 10, no weight')] },
    ],
  },
};

const summerSpeed: Plan = { programName: 'Summer Speed', description: '', weeks: {} };

function lap(id: number): NewItem {
  return questionnaire('Your Run', [
    { id, title: 'How many minutes did you run?', inputType: 'RANGE', minRangeValue: 5, maxRangeValue: 90 },
  ]);
}

const ANN = 12;

/** Each athlete has a copy of his own, in which he trains at his own pace. */
export function demoPrograms(person: Person, accountCode: number, now: Date): Program[] {
  if (!hasPlan(person, accountCode) || accountCode !== 500) return [];
  const isMain = person.id === ANN;
  const plans = [winterStrength(strengthOf(person)), lakeRuns, ...(isMain ? [backToJumping, summerSpeed] : [])];
  const programs = plans.map((plan, index) => program(plan, index + 1, person.id * 1_000_000));
  const [winter, , jumping] = programs;
  if (isMain) {
    for (const day of jumping?.days ?? []) enterUsualResults(day, hoursBefore(now, 24 * (45 - day.trueDayNum)));
    const [first, second] = winter?.days ?? [];
    if (first) enterUsualResults(first, hoursBefore(now, 24 * 4));
    if (second) second.mark = 'Skipped';
  }
  return programs;
}

function program({ weeks, ...plan }: Plan, dayBasedProgramId: number, firstId: number): Program {
  const days = Object.entries(weeks).flatMap(([weekTitle, week], weekIndex) =>
    week.map((day, index) => ({ ...day, weekTitle, trueWeekNum: weekIndex + 1, relativeDisplayDayNum: index + 1 })),
  );
  return {
    ...plan,
    dayBasedProgramId,
    isMarkedCompleted: false,
    days: days.map(({ title = null, items, ...place }, index) => ({
      ...training(title, items, firstId + dayBasedProgramId * 10_000 + (index + 1) * 100 + 1),
      ...place,
      itemKey: 'saveDataId',
      dayTitle: `Day ${place.relativeDisplayDayNum}`,
      trueDayNum: index + 1,
    })),
  };
}
