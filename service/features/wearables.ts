import type {
  ExertionScore,
  ExertionTrendEntry,
  MetricId,
  MetricResult,
  MetricSummary,
} from '@/modules/wearables/types';

import { expectBody, filledText, flag, number, optional, text } from '../body';
import type { Data } from '../data';
import { dayOf, hoursBefore, unix } from '../dates';
import type { Person } from '../people';
import { refuse } from '../refusal';
import { route } from '../router';
import { homeTimeZone } from './people.demo';
import type { StoredSample } from './wearables.demo';

const DAYS_KEPT = 40;
const HOUR = 3600;

const sum = (samples: StoredSample[]) => samples.reduce((total, { value }) => total + value, 0);

/** What a day's samples come to. */
const dayValue: Record<MetricId, (samples: StoredSample[]) => number> = {
  1: (samples) => latest(samples)?.value ?? 0,
  2: (samples) => samples.reduce((hours, one) => hours + sleptHours(one), 0),
  3: sum,
  4: sum,
  5: sum,
  6: (samples) => sum(samples) / samples.length,
};

const sleptHours = ({ value, startTimestamp, endTimestamp }: StoredSample) =>
  (value * (endTimestamp - startTimestamp)) / HOUR;

const latest = (samples: StoredSample[]) =>
  samples.reduce<StoredSample | undefined>(
    (last, one) => (last && last.endTimestamp >= one.endTimestamp ? last : one),
    undefined,
  );

/** A whole day counts where most of it lies, whatever the phone's time zone. A night counts for the day it ends on. */
const dayOfSample = ({ metric, startTimestamp, endTimestamp }: StoredSample) => {
  const at = metric.id === 2 ? startTimestamp + 12 * HOUR : (startTimestamp + endTimestamp) / 2;
  return dayOf(new Date(at * 1000), homeTimeZone);
};

const shown = ({ userId: _, source: __, ...sample }: StoredSample) => sample;

const connectionOf = (user: Person, id: number) =>
  user.deviceConnections.find((connection) => connection.id === id) ?? refuse(404, 'No such device');

/** Of steps and energy an hour, or a whole day, takes the place of what it counts again. */
const isCounted = (id: MetricId) => id === 3 || id === 4 || id === 5;
const overlaps = (a: StoredSample, b: StoredSample) =>
  a.startTimestamp < b.endTimestamp && b.startTimestamp < a.endTimestamp;

const keyOf = ({ startTimestamp, endTimestamp, source }: StoredSample) =>
  `${startTimestamp} ${endTimestamp} ${source ?? ''}`;

/** Stores what has been sent, and gives what is new or has changed. */
function store(results: MetricResult[], user: Person, data: Data): StoredSample[] {
  const changed: StoredSample[] = [];
  let lastId = data.samples.reduce((last, { id }) => Math.max(last, id), 0);
  const ids = new Set(results.map(({ metricId }) => metricId));
  for (const metricId of ids) {
    const isSame = (one: StoredSample) => one.userId === user.id && one.metric.id === metricId;
    const held = new Map(data.samples.filter(isSame).map((one) => [keyOf(one), one]));
    for (const result of results.filter((one) => one.metricId === metricId)) {
      const sample: StoredSample = {
        id: 0,
        userId: user.id,
        value: result.value,
        startTimestamp: unix(new Date(result.startTimestamp)),
        endTimestamp: unix(new Date(result.endTimestamp)),
        metric: { id: metricId },
        source: result.externalSourceId,
      };
      const before = held.get(keyOf(sample));
      if (before?.value === sample.value) continue;
      if (isCounted(metricId)) for (const [key, one] of held) if (overlaps(one, sample)) held.delete(key);
      lastId += before ? 0 : 1;
      const stored = { ...sample, id: before?.id ?? lastId };
      held.set(keyOf(sample), stored);
      changed.push(stored);
    }
    data.samples = [...data.samples.filter((one) => !isSame(one)), ...held.values()];
  }
  return changed;
}

const isResult = (value: unknown) => {
  const { startTimestamp, endTimestamp } = expectBody<MetricResult>(value as object, {
    metricId: (id): id is MetricId => number(id) && id in dayValue,
    value: number,
    startTimestamp: text,
    endTimestamp: text,
    deviceConnectionId: optional(number),
    externalSourceId: optional(text),
    externalSourceName: optional(text),
  });
  return Date.parse(startTimestamp) <= Date.parse(endTimestamp);
};

export const wearables = [
  route('GET', '/me/devices', ({ user }) => user.deviceConnections),

  route('POST', '/me/devices', ({ user, body, data }) => {
    const given = expectBody<{ connectionType: number; deviceId: string }>(body, {
      connectionType: number,
      deviceId: filledText,
    });
    const connection = { id: ++data.lastId, ...given, lastSync: null };
    user.deviceConnections = [connection, ...user.deviceConnections];
    return connection;
  }),

  route('PUT', '/me/devices/:id', ({ params, user, body }) => {
    const { deviceId } = expectBody<{ deviceId: string }>(body, { deviceId: filledText });
    return Object.assign(connectionOf(user, params.id), { deviceId });
  }),

  route('PATCH', '/me/devices/:id/delete', ({ params, user }) => {
    const gone = connectionOf(user, params.id);
    user.deviceConnections = user.deviceConnections.filter((connection) => connection !== gone);
  }),

  route('POST', '/me/metrics/results', ({ user, body, data }) => {
    if (!Array.isArray(body) || !body.every(isResult)) return refuse(400, 'These are no results');
    for (const connection of user.deviceConnections) {
      const isSender = body.some(({ deviceConnectionId }) => deviceConnectionId === connection.id);
      if (isSender) connection.lastSync = unix(data.clock());
    }
    return store(body, user, data).map(shown);
  }),

  route('GET', '/me/metrics/:metricId/results/latest', ({ params, user, data }) => {
    const sample = latest(data.samples.filter((one) => one.userId === user.id && one.metric.id === params.metricId));
    return sample ? shown(sample) : {};
  }),

  route('GET', '/me/metrics/:metricId/results', ({ params, query, user, data }) => {
    const limit = (name: string, otherwise: number) => Number(query.get(name) ?? otherwise);
    const oldest = unix(hoursBefore(data.clock(), DAYS_KEPT * 24));
    const [first, end] = [Math.max(limit('startTime', 0), oldest), limit('endTime', Number.POSITIVE_INFINITY)];
    const size = limit('pageSize', 50);
    const start = (limit('page', 1) - 1) * size;
    return data.samples
      .filter(
        ({ userId, metric, startTimestamp }) =>
          userId === user.id && metric.id === params.metricId && startTimestamp >= first && startTimestamp < end,
      )
      .sort((a, b) => b.endTimestamp - a.endTimestamp)
      .slice(start, start + size)
      .map(shown);
  }),

  route('GET', '/me/metrics/results/summary', ({ query, user, data }): MetricSummary[] => {
    const day = query.get('date') ?? dayOf(data.clock(), homeTimeZone);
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

  route('GET', '/me/scores/exertion/trend', ({ query, user, data }): ExertionTrendEntry[] =>
    data.exertion
      .filter(
        ({ userId, date }) =>
          userId === user.id && date >= (query.get('minDate') ?? '') && date <= (query.get('maxDate') ?? '9'),
      )
      .sort((a, b) => (a.date < b.date ? -1 : 1))
      .flatMap(({ score }) => (score === null ? [] : { value: score })),
  ),

  // Nothing asks for these yet.
  route('GET', '/me/metrics', () => []),
  route('GET', '/me/metrics/sources', () => []),
  route('PUT', '/me/metrics/sources/:sourceId', ({ body }) => void expectBody(body, { active: flag })),
  route('GET', '/me/metrics/results', () => []),
  route('GET', '/me/metrics/:metricId/results/summary', () => ({})),
];
