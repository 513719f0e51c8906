import {
  accessory,
  bodyweight,
  circuit,
  effort,
  lift,
  type NewItem,
  questionnaire,
  runs,
  type Strength,
  superset,
  tickOff,
  warmUp,
} from './plannedItems.demo';

type PlannedDay = { title: string; items: NewItem[] };

const MAGENTA = '#C2347F';

/** Seven days that repeat. On the fourth everybody rests. */
export const trainingWeek = (strength: Strength): (PlannedDay | null)[] => [
  {
    title: 'Lower-Body Strength',
    items: [
      warmUp('5 minutes on the bike, 10 glute bridges, 10 squats without weight. Then the empty bar for eight reps.'),
      lift(
        strength,
        'Back Squat',
        [
          [65, 5],
          [70, 5],
          [75, 5],
          [80, 3],
        ],
        150,
        { tempo: '3-0-X-0' },
      ),
      ...superset('A', MAGENTA, [accessory(strength, 'Romanian Deadlift', 3, 8), bodyweight('Pull-Up', [6, 6, 5])]),
      circuit('Trunk Circuit', 3, 12),
    ],
  },
  {
    title: 'Tempo Runs',
    items: [
      warmUp('Jog 800 m, then 4 strides of 60 m, each a little faster.'),
      runs('200 m Run', [36, 36, 36, 36, 35, 35], 90),
      questionnaire('Session Rating', [effort(1)]),
    ],
  },
  {
    title: 'Upper-Body Strength',
    items: [
      warmUp('Two rounds: 10 band pull-aparts, 8 push-ups, 5 slow arm circles each way.'),
      lift(
        strength,
        'Bench Press',
        [
          [65, 6],
          [72, 5],
          [78, 4],
          [78, 4],
        ],
        120,
      ),
      ...superset('A', MAGENTA, [
        accessory(strength, 'Half-Kneeling Single-Arm Landmine Row', 3, 10),
        accessory(strength, 'Push Press', 3, 5),
      ]),
    ],
  },
  null,
  {
    title: 'Acceleration',
    items: [
      warmUp('Skips, high knees and wall drives, 2 × 20 m each. Last stride at nine tenths.'),
      runs('30 m Sprint', [4.4, 4.35, 4.3, 4.3, 4.3], 180),
      tickOff('Sled Sprint', '4 × 20 m, down and back'),
      accessory(strength, 'Bulgarian Split Squat', 3, 6),
    ],
  },
  {
    title: 'Speed Squats',
    items: [
      lift(
        strength,
        'Back Squat',
        [
          [55, 2],
          [60, 2],
          [60, 2],
          [60, 2],
          [60, 2],
        ],
        60,
        {
          additionalInformation: 'Light and fast. Every rep should look like the first one.',
        },
      ),
      accessory(strength, 'Hip Thrust', 3, 8),
      accessory(strength, 'Step-Up', 3, 8),
    ],
  },
  {
    title: 'Power',
    items: [
      warmUp('Empty bar: 5 high pulls, 5 muscle cleans, 5 front squats. Twice.'),
      lift(
        strength,
        'Power Clean',
        [
          [65, 3],
          [70, 3],
          [75, 2],
          [80, 2],
        ],
        150,
      ),
      circuit('Med-Ball Throw', 4, 6, { additionalInformation: 'Throw as far as you can. Walk after the ball.' }),
      lift(
        strength,
        'Front Squat',
        [
          [70, 4],
          [75, 4],
          [75, 4],
        ],
        120,
      ),
    ],
  },
];
