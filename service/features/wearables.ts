import type { ExertionScore, MetricId, MetricSummary } from '@/modules/wearables/types';

import { dayOf } from '../dates';
import { route } from '../router';
import { homeTimeZone } from './people.demo';
import type { StoredSample } from './wearables.demo';

const sum = (samples: StoredSample[]) => samples.reduce((total, { value }) => total + value, 0);

/** What a day's samples come to, ready to show. */
const dayValue: Record<MetricId, (samples: StoredSample[]) => number> = {
  1: (samples) => latest(samples)?.value ?? 0,
  2: (samples) => Math.round(samples.reduce((hours, one) => hours + sleptHours(one), 0) * 10) / 10,
  3: sum,
  4: sum,
  5: sum,
  6: (samples) => Math.round(sum(samples) / samples.length),
};

const sleptHours = ({ value, startTimestamp, endTimestamp }: StoredSample) =>
  (value * (endTimestamp - startTimestamp)) / 3600;

const latest = (samples: StoredSample[]) => samples.toSorted((a, b) => b.endTimestamp - a.endTimestamp)[0];

const NOON = 12 * 3600;

export const wearables = [
  route('GET', '/me/devices', ({ user }) => user.deviceConnections),

  route('GET', '/me/metrics/:metricId/results/latest', ({ params, user, data }) => {
    const sample = latest(data.samples.filter((one) => one.userId === user.id && one.metric.id === params.metricId));
    return sample ?? {};
  }),

  route('GET', '/me/metrics/results/summary', ({ query, user, data }): MetricSummary[] => {
    const day = query.get('date') ?? dayOf(data.clock(), homeTimeZone);
    // A night counts for the day on which it ends: from noon to noon.
    const dayOfSample = ({ metric, startTimestamp }: StoredSample) =>
      dayOf(new Date((startTimestamp + (metric.id === 2 ? NOON : 0)) * 1000), homeTimeZone);
    const samples = data.samples.filter((sample) => sample.userId === user.id && dayOfSample(sample) === day);
    return Object.entries(dayValue).flatMap(([key, toShow]) => {
      const id = Number(key) as MetricId;
      const ofMetric = samples.filter(({ metric }) => metric.id === id);
      const last = latest(ofMetric);
      return last ? { metric: { id }, value: toShow(ofMetric), timestamp: last.endTimestamp } : [];
    });
  }),

  route('GET', '/me/scores/exertion', ({ query, user, data }): ExertionScore => {
    const day = query.get('date') ?? dayOf(data.clock(), homeTimeZone);
    const {
      userId: _,
      date: __,
      ...score
    } = data.exertion.find(({ userId, date }) => userId === user.id && date === day) ?? {
      userId: user.id,
      date: day,
      score: null,
    };
    return score;
  }),
];
