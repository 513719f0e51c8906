/*
 * Builds the training days on which one athlete departs from the usual week, with the opt-outs and
 * the record that go with them. Everything is keyed by days from today, negative keys lying in the
 * past, so the demo moves along with the calendar. A day is held as a function, and its items are
 * put together only when that function is called. Most items come from the helpers of
 * plannedItems.demo, a few are written out as plain objects, and withReadOnlyColumn widens the
 * table of one lift before it joins the list.
 */
import type { Colour } from '@/shared/types';

import { documentNamed } from './documents.demo';
import { SINGLE_LEG_TAG } from './exercises.demo';
import {
  accessory,
  bodyweight,
  circuit,
  effort,
  exerciseNamed,
  health,
  lift,
  type NewItem,
  note,
  questionnaire,
  runs,
  type Strength,
  session,
  superset,
  tickOff,
  warmUp,
} from './plannedItems.demo';
import type { Training } from './training';
import type { ItemResult } from './workoutForms';

/**
 * The colour may be missing: the Power Test sets one, while the other three days here leave it
 * out.
 */
export type PlannedDay = { title: string; items: NewItem[]; colour?: Colour };

const TEST_DAY = '#F2994A';

/** What differs from the usual week, by days from today. */
export const annsDays = (ann: Strength, usual: NewItem[]): Record<number, () => PlannedDay> => ({
  // The tick-off takes the place of the first usual item and slice(1) keeps the rest in order, so
  // five items stay five. What is replaced goes by position and not by name, so the order of
  // `usual` matters.
  [-23]: () => ({
    title: 'Easy Week: Technique',
    items: [tickOff('Back Squat', '5 × 5 with the empty bar'), ...usual.slice(1)],
  }),
  // Here one test replaces two usual items, so five become four. The record in annsRecords has the
  // same key, -1: whoever moves one has to move the other, or the record stands on a day without
  // its test.
  [-1]: () => ({ title: 'Power Test', colour: TEST_DAY, items: [cleanTest(ann), ...usual.slice(2)] }),
  // Takes nothing from `usual`: annsToday writes out the whole day and needs `ann` for the lifts
  // and for the unit of the body weight.
  0: () => ({ title: 'Strength and Speed', items: annsToday(ann) }),
  // Needs neither parameter, because none of tomorrow's items is built from the athlete's
  // strength.
  1: () => ({ title: 'Tempo Runs', items: annsTomorrow() }),
});

/** First lifts that she left out, by days from today. */
export const annsOptOuts: Record<number, ItemResult['optOut']> = {
  [-16]: { reason: 'Tight lower back after the bus ride. Did hip mobility instead.' },
  [-9]: { reason: 'Lack of Equipment', substitute: exerciseNamed('Goblet Squat') },
};

/** By days from today. */
export const annsRecords: Record<number, Training['newRecords']> = {
  [-1]: [{ exerciseId: exerciseNamed('Power Clean').id, exerciseName: 'Power Clean', maxValue: '140 lbs' }],
};

/**
 * In the five pairs the second number falls from 3 to 1 while the first climbs from 70 to 100, and
 * the last three all end in 1. As a const this has no value until the module has run past it.
 * annsDays can still name it further up, since the call waits inside a day's function; a call
 * straight from a top-level object such as annsRecords would throw.
 */
const cleanTest = (ann: Strength) =>
  lift(
    ann,
    'Power Clean',
    [
      [70, 3],
      [80, 2],
      [90, 1],
      [96, 1],
      [100, 1],
    ],
    180,
    { additionalInformation: 'Work up to one heavy single. Two misses and you are done.' },
  );

/** Holds every kind of item. */
const annsToday = (ann: Strength): NewItem[] => [
  session('Check-In', true, [
    questionnaire(
      'Readiness',
      [
        {
          id: 1,
          title: 'Did you sleep at least seven hours?',
          description: 'Last night, without naps.',
          inputType: 'YES-NO',
          choices: [
            { id: 1, value: 1, displayValue: 'Yes', numericalWeight: 5 },
            { id: 2, value: 2, displayValue: 'No', numericalWeight: 0 },
          ],
        },
        {
          id: 2,
          title: 'How do your legs feel?',
          description: 'Walk up a flight of stairs before you answer.',
          inputType: 'MULTIPLE-CHOICE',
          choices: [
            { id: 3, value: 3, displayValue: 'Fresh', numericalWeight: 5 },
            { id: 4, value: 4, displayValue: 'Normal', numericalWeight: 4 },
            { id: 5, value: 5, displayValue: 'Heavy', numericalWeight: 2 },
            { id: 6, value: 6, displayValue: 'Sore', numericalWeight: 0 },
          ],
        },
        {
          id: 3,
          title: 'How ready are you to train hard?',
          description: '1 is "send me home", 10 is "race day".',
          inputType: 'RANGE',
          minRangeValue: 1,
          maxRangeValue: 10,
        },
        { id: 4, title: 'Anything your coach should know?', inputType: 'TEXT' },
      ],
      { questionnaireTotalEnabled: true },
    ),
    health('Body Weight', '138.5', ann.unit),
  ]),
  warmUp(
    [
      '5 minutes of easy skipping, then two rounds of:',
      '• 8 leg swings each way\n• 10 glute bridges, two seconds at the top\n• 5 squats with a pause at the bottom',
      'Stiff hips today? Add the ten-minute routine: https://example.com/hip-mobility',
    ].join('\n\n'),
  ),
  withReadOnlyColumn(
    'BAR SPEED',
    ['fast', 'fast', '0.6 m/s', '0.5 m/s'],
    lift(
      ann,
      'Back Squat',
      [
        [65, 5],
        [72, 5],
        [80, 3],
        [85, 3],
      ],
      180,
      {
        tempo: '3-1-X-0',
        additionalInformation:
          'Three seconds down, one at the bottom, then up as fast as you can. End the set when the bar slows down, even if reps are left.',
        documents: ['Squat Checklist', 'How Hard Is Hard Enough?'].map(documentNamed),
      },
    ),
  ),
  ...superset('A', '#9B51E0', [
    accessory(ann, 'Romanian Deadlift', 3, 8, { tempo: '3-0-1-0' }),
    bodyweight('Pull-Up', [6, 6, 5], {
      additionalInformation: 'Full hang at the bottom. Use the thin band when your chin no longer clears the bar.',
    }),
  ]),
  {
    type: 'L',
    formType: 'TagSelect',
    typeDescription: 'Choice',
    icon: 'target',
    title: 'Single-Leg Strength',
    subTitle: 'Choose the one your hips like best',
    tag: { id: SINGLE_LEG_TAG },
    additionalInformation: '3 sets of 8 on each side, with a weight that you could lift ten times.',
  },
  session('Speed and Conditioning', false, [
    runs('30 m Sprint', [4.35, 4.3, 4.3, 4.25], 180, {
      additionalInformation: 'From a three-point start. Walk back slowly: full rest is what makes this speed work.',
    }),
    tickOff('Sled Sprint', '4 × 20 m, down and back'),
    circuit('Trunk Circuit', 3, 12, {
      additionalInformation: 'Dead bug, side plank reach, bear crawl: 12 of each, then rest one minute.',
    }),
    {
      type: 'RT',
      formType: 'Timer',
      typeDescription: 'Timer',
      icon: 'clock',
      title: 'Wall Sit',
      subTitle: 'One minute, thighs level',
      timerDurationInSeconds: 60,
    },
  ]),
  {
    type: 'P',
    formType: 'Progression',
    typeDescription: 'Progression',
    icon: 'ribbon',
    title: 'Nordic Curl',
    subTitle: 'Level 2, step 3: lower for five seconds',
    progressionLevel: 2,
    additionalInformation: 'Mastered means five clean reps without dropping onto your hands.',
  },
  tickOff('Power Clean', 'Your coach watches three reps', {
    title: 'Clean Technique Check',
    coachCompletionOnly: true,
    optOutEnabled: false,
    substitutionEnabled: false,
  }),
  session('', false, []),
  {
    type: 'V',
    formType: 'Video',
    typeDescription: 'Video',
    icon: 'video',
    title: 'Cool-Down: Deep Squat Hold',
    subTitle: 'Follow along',
    video: { thumbnailUrl: '/files/media/squat.jpg', mediaUrl: '/files/media/squat.mp4' },
  },
  note('For Coaches', 'Left knee drifted in on the last heavy set a week ago. Film set 4 from the front.', {
    isHidden: true,
  }),
];

/** Begins with questions that have to be answered first. */
const annsTomorrow = (): NewItem[] => [
  questionnaire(
    'Hamstring Check',
    [
      {
        id: 1,
        title: 'Is your left hamstring free of pain when you jog?',
        description: 'Jog for two minutes first. With any pain, talk to your coach before you go on.',
        inputType: 'YES-NO',
        choices: [
          { id: 1, value: 1, displayValue: 'Yes' },
          { id: 2, value: 2, displayValue: 'No' },
        ],
      },
      {
        id: 2,
        title: 'How tight does it feel?',
        inputType: 'RANGE',
        minRangeValue: 0,
        maxRangeValue: 10,
      },
    ],
    { completionRequired: true, additionalInformation: 'The rest of the session opens when you have answered.' },
  ),
  warmUp('Jog 800 m, then 4 strides of 60 m, each a little faster.'),
  runs('200 m Run', [36, 36, 36, 36, 35, 35], 90, {
    additionalInformation: 'Relaxed shoulders. You should be able to say a short sentence after each one.',
  }),
  questionnaire('Session Rating', [effort(1)]),
];

/**
 * Adds one column to an item's table, as the last header and as the last value of each set. Both
 * go to the same end because values belong to headers by position, which is how measuresOf reads
 * them. Texts are handed out by index: of 'fast', 'fast', '0.6 m/s', '0.5 m/s' the third set gets
 * '0.6 m/s'. A set beyond the end of the texts gets an empty one, and surplus texts are dropped.
 */
function withReadOnlyColumn(title: string, texts: string[], item: NewItem): NewItem {
  // Item, sets and lists are copied, so the item passed in keeps its narrower table. An item
  // without headers ends up with this one alone; without tableData the field stays undefined and
  // no sets are made up.
  return {
    ...item,
    tableHeaders: [...(item.tableHeaders ?? []), { valueDescription: title }],
    tableData: item.tableData?.map((set, index) => ({
      ...set,
      values: [
        ...set.values,
        { valueName: 'target', valueType: 'TEXT', value: texts[index] ?? '', placeholder: null, readOnly: true },
      ],
    })),
  };
}
