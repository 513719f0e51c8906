/*
 * Serves the exercise catalogue, filtered as a list or one by one with its details. Other code can
 * use the same lookups, which refuse an unknown id with a 404.
 */
import type { ExerciseDetails } from '@/modules/records/types';

import type { Exercise } from '../../src/app/shared/types';
import type { Data } from '../data';
import { refuse } from '../refusal';
import { route } from '../router';
import type { StoredExercise } from './exercises.demo';

/** As it stands in lists and on workout items. */
export const listed = ({ id, name, type, videoUrl, description, media }: StoredExercise): Exercise => ({
  id,
  name,
  type,
  videoUrl,
  description,
  media,
});

export const storedExercise = (data: Data, id: number) =>
  data.exercises.find((exercise) => exercise.id === id) ?? refuse(404, 'No such exercise');

export const findExercise = (data: Data, id: number) => listed(storedExercise(data, id));

export const exercises = [
  route('GET', '/accounts/:acc/exercises', ({ query, data }) => {
    // A parameter that is missing or empty is null or '', and its filter is then skipped. Those
    // that remain must all hold.
    const [type, tagId, similarTo] = ['type', 'tagId', 'similarTo'].map((name) => query.get(name));
    const model = similarTo ? storedExercise(data, Number(similarTo)) : undefined;
    return data.exercises
      .filter(
        (exercise) =>
          (!type || exercise.type === type) &&
          (!tagId || exercise.tagIds.includes(Number(tagId))) &&
          (!model || (exercise !== model && exercise.movement !== null && exercise.movement === model.movement)) &&
          (query.get('tracked') !== '1' || exercise.isTracked),
      )
      .map(listed);
  }),

  route('GET', '/accounts/:acc/exercises/:exerciseId', ({ params, data }): ExerciseDetails => {
    // Named only to keep them out of `details`; a new internal field has to be added here, or it
    // is sent along.
    const { tagIds, movement, isTracked, unit, ...details } = storedExercise(data, params.exerciseId);
    return details;
  }),
];
