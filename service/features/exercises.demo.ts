/*
 * Supplies the catalogue of exercises that the demo starts with. Each entry names only what is
 * special about it, and `exercise` fills in the rest, partly by the type: the columns of a new max
 * and the unit come from tables keyed by L, R, C and H. Tags and movements tie entries together,
 * and the exercise list filters by both.
 */
import type { ExerciseDetails } from '@/modules/records/types';
import type { Exercise, ExerciseType, MediaItem } from '@/shared/types';

/**
 * Holds more than clients get to see: tagIds, movement, isTracked and unit are taken off before
 * the details are sent.
 */
export type StoredExercise = Exercise &
  ExerciseDetails & {
    type: ExerciseType;
    tagIds: number[];
    /** Exercises of one movement can stand in for each other. */
    movement: string | null;
    /** Has a leaderboard. */
    isTracked: boolean;
    /** In which its maxes are measured. Weights show as each user has them. */
    unit: 'weight' | 's' | 'reps' | 'bpm';
  };

/**
 * Carried by the exercises 211, 212 and 213, and named by the choice item in annsDays.demo, which
 * offers a tag instead of one exercise.
 */
export const SINGLE_LEG_TAG = 31;

/**
 * Address and key differ by the leading '/files/': 'barbell' gives '/files/media/barbell.jpg' and
 * 'media/barbell.jpg'.
 */
const picture = (id: number, name: string, title: string): MediaItem => ({
  id,
  type: 'IMAGE',
  mediaUrl: `/files/media/${name}.jpg`,
  mediaKey: `media/${name}.jpg`,
  thumbnailUrl: null,
  thumbnailKey: null,
  title,
});

/**
 * One object for all calls of demoExercises, so a change to it would show in every list built.
 */
const squatVideo: MediaItem = {
  id: 902,
  type: 'VIDEO',
  mediaUrl: '/files/media/squat.mp4',
  mediaKey: 'media/squat.mp4',
  thumbnailUrl: '/files/media/squat.jpg',
  thumbnailKey: 'media/squat.jpg',
  title: 'Three reps from the side',
};

type Column = ExerciseDetails['prDataFormat']['tableColumns'][number];

/**
 * The name doubles as the heading in capitals: 'weight' is shown as 'WEIGHT'.
 */
const column = (valueName: string, valueType: Column['valueType'], placeholder: Column['placeholder']): Column => ({
  valueName,
  valueDescription: valueName.toUpperCase(),
  valueType,
  placeholder,
});

/** What a new max of each type consists of. */
const columns: Record<ExerciseType, Column[]> = {
  L: [column('weight', 'FLOAT', 0), column('reps', 'INTEGER', 1)],
  R: [column('seconds', 'FLOAT', null)],
  C: [column('reps', 'INTEGER', null)],
  H: [column('value', 'FLOAT', null)],
};

/**
 * Only the starting point for a type: an exercise may name its own unit, as Resting Heart Rate
 * does with 'bpm' in place of 'weight'.
 */
const units: Record<ExerciseType, StoredExercise['unit']> = { L: 'weight', R: 's', C: 'reps', H: 'weight' };

/**
 * Three fields are required, because the defaults can't supply an id or a name and are themselves
 * looked up by type.
 */
type Given = Pick<StoredExercise, 'id' | 'type' | 'name'> & Partial<StoredExercise>;

/**
 * `given` is spread last so that it wins over the defaults, as with prsAllowed: false for the
 * Goblet Squat. The columns are not copied: exercises of one type share the same array, so it must
 * not be changed for one of them.
 */
const exercise = (given: Given): StoredExercise => ({
  prsAllowed: true,
  linkedMaxExerciseId: null,
  linkedMaxExerciseName: null,
  linkedMaxPercentage: null,
  prDataFormat: { tableColumns: columns[given.type] },
  tagIds: [],
  movement: null,
  isTracked: false,
  unit: units[given.type],
  ...given,
});

const squatClip = '/files/media/squat.mp4';

export const demoExercises = (): StoredExercise[] => [
  exercise({
    id: 201,
    type: 'L',
    name: 'Back Squat',
    movement: 'squat',
    isTracked: true,
    videoUrl: squatClip,
    description:
      'Bar across the upper back, feet just outside the hips. Take a breath, brace, and sit down between your heels until the hips are below the knees. Drive the floor away and keep your chest over your feet all the way up.',
    media: [squatVideo, picture(901, 'barbell', 'Hands as narrow as your shoulders allow')],
  }),
  exercise({
    id: 202,
    type: 'L',
    name: 'Front Squat',
    movement: 'squat',
    videoUrl: squatClip,
    description: 'Elbows high, bar on the shoulders. The torso stays upright from the first rep to the last.',
    linkedMaxExerciseId: 201,
    linkedMaxExerciseName: 'Back Squat',
    linkedMaxPercentage: 80,
  }),
  exercise({ id: 203, type: 'L', name: 'Goblet Squat', movement: 'squat', prsAllowed: false }),
  exercise({
    id: 204,
    type: 'L',
    name: 'Bench Press',
    movement: 'push',
    isTracked: true,
    description: 'Shoulder blades back and down, feet flat. Touch the chest lightly, then press towards the rack.',
  }),
  exercise({ id: 205, type: 'L', name: 'Push Press', movement: 'push' }),
  exercise({
    id: 206,
    type: 'L',
    name: 'Power Clean',
    isTracked: true,
    description: 'Slow off the floor, fast past the knees. Finish tall, then meet the bar with quick elbows.',
  }),
  exercise({
    id: 207,
    type: 'L',
    name: 'Romanian Deadlift',
    movement: 'hinge',
    description: 'Soft knees, long back. Push the hips behind you and stop where your hamstrings do.',
  }),
  exercise({ id: 208, type: 'L', name: 'Hip Thrust', movement: 'hinge' }),
  exercise({ id: 209, type: 'L', name: 'Pull-Up', movement: 'pull', isTracked: true }),
  exercise({ id: 210, type: 'L', name: 'Half-Kneeling Single-Arm Landmine Row', movement: 'pull' }),
  exercise({
    id: 211,
    type: 'L',
    name: 'Bulgarian Split Squat',
    movement: 'single-leg',
    tagIds: [SINGLE_LEG_TAG],
    videoUrl: squatClip,
  }),
  exercise({ id: 212, type: 'L', name: 'Reverse Lunge', movement: 'single-leg', tagIds: [SINGLE_LEG_TAG] }),
  exercise({ id: 213, type: 'L', name: 'Step-Up', movement: 'single-leg', tagIds: [SINGLE_LEG_TAG] }),
  exercise({ id: 221, type: 'R', name: '30 m Sprint', isTracked: true }),
  exercise({ id: 222, type: 'R', name: '200 m Run' }),
  exercise({ id: 223, type: 'R', name: 'Sled Sprint', isTracked: true }),
  exercise({ id: 231, type: 'C', name: 'Med-Ball Throw' }),
  exercise({ id: 232, type: 'C', name: 'Trunk Circuit' }),
  exercise({ id: 241, type: 'H', name: 'Body Weight' }),
  exercise({ id: 242, type: 'H', name: 'Resting Heart Rate', unit: 'bpm' }),
];
