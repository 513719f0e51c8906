import { readings, requestHealthAccess } from '@/platform/healthSource';
import type { Measured } from '@/platform/healthSource.types';
import { authedClient } from '@/platform/http';
import { phone } from '@/platform/phone';
import { readAs } from '@/platform/schema';
import { fetchiOSBackgroundWearableSyncFeatureFlag } from '@/shared/flags/fetchiOSBackgroundWearableSyncFeatureFlag';
import { orNone } from '@/store/loadFrom';
import { isRefused, readFailure } from '@/store/serverFailure';
import { type AppThunk, type StoreAccess, serverOperation } from '@/store/serverOperation';

import { handleRefusal, isRefusalTold } from '../connectPhone';
import { healthActions, healthConnection, isCurrentDeviceConnected } from '../health';
import { CONNECTION, getAllDeviceConnectionsForUser, reloadHealthData } from '../operations';
import { RESULTS } from '../paths';
import { type HealthConnection, type MetricId, type MetricResult, MetricResultSample } from '../types';
import { inBackground } from './inBackground';
import { piecesOf } from './piecesOf';
import { readFrom } from './readFrom';

/** How a sync sends its requests: one after the other, with at most so many samples. */
type Way = {
  pieceSize: number;
  headers?: Record<string, string>;
  attempt: <Result>(name: string, task: () => Promise<Result>) => Promise<Result>;
};

const inForeground = (): Way => ({
  pieceSize: phone === 'ios' && fetchiOSBackgroundWearableSyncFeatureFlag() ? 1000 : 200,
  attempt: (_, task) => task(),
});
const forNobody = (): Way => ({
  pieceSize: 1000,
  headers: { 'x-pl-mobile-source': 'background-sync' },
  attempt: inBackground,
});

const MINUTE = 60_000;

/** The connection as the service has it now: another phone may have replaced this one. */
const currentConnection = (): AppThunk<Promise<HealthConnection | null | undefined>> => async (dispatch, getState) => {
  const held = healthConnection(getState());
  if (held && Date.now() - held.seenAt < MINUTE) return held;
  const outcome = await dispatch(getAllDeviceConnectionsForUser());
  return outcome.status === 'done' ? outcome.result : undefined;
};

/** Null if the service has no sample of the metric that can be read. The other metrics are sent all the same. */
const getMeLatestMetricResultsById = (metricId: MetricId) =>
  orNone<MetricResultSample | null>(async () => {
    const { data } = await authedClient.get(`/me/metrics/${metricId}/results/latest`);
    return readAs(MetricResultSample, data) ?? null;
  }, null);

const resultOf = (
  metricId: MetricId,
  { value, start, end, ...source }: Measured,
  connectionId: number,
): MetricResult => ({
  metricId,
  value,
  deviceConnectionId: connectionId,
  startTimestamp: start.toISOString(),
  endTimestamp: end.toISOString(),
  externalSourceId: source.sourceId,
  externalSourceName: source.sourceName,
});

/**
 * Nothing if the service refuses it: that holds back no other metric. A failure that passes ends the sync, and the next one
 * goes on there: any further upload would move the day from which a new metric is read, and cost its samples.
 */
const unlessRefused = <Result>(answer: Promise<Result>): Promise<Result | undefined> =>
  answer.catch((error) => {
    if (!isRefused(readFailure(error))) throw error;
    return undefined;
  });

type Part = {
  metricId: MetricId;
  /** Oldest first. */
  measured: Measured[];
  /** The service has no samples of it yet. */
  isNew: boolean;
};

/** The samples that the service lacks, by metric. */
const readPhone = ({ lastSync }: HealthConnection, { attempt }: Way): Promise<Part[]> =>
  Promise.all(
    readings.map(async ([metricId, read]) => {
      const latest = await unlessRefused(
        attempt('[pelidorWearableAPI.getMetLatestMetricResultsById]', () => getMeLatestMetricResultsById(metricId)),
      );
      if (latest === undefined) return { metricId, isNew: false, measured: [] };
      const from = readFrom(metricId, latest, lastSync);
      // A metric that the user doesn't share can't be read, but the others can.
      const measured = await attempt(`background sync failure for ${metricId}`, () => read(from, new Date())).catch(
        () => [],
      );
      return { metricId, isNew: !latest, measured: measured.sort((a, b) => a.end.getTime() - b.end.getTime()) };
    }),
  );

/** Sends piece after piece. */
async function sendAll(connection: HealthConnection, way: Way, { stopIfOver }: StoreAccess, onNews: () => void) {
  const { pieceSize, headers, attempt } = way;
  const send = async (results: MetricResult[]) => {
    const { data } = await attempt('[wearableActions.addMetricResults]', () => {
      stopIfOver();
      return authedClient.post(RESULTS, results, { headers });
    });
    // The samples that the service has stored, if it names them.
    if (Array.isArray(data) ? data.length > 0 : data) onNews();
  };
  const result = (metricId: MetricId) => (one: Measured) => resultOf(metricId, one, connection.id);
  const sendPart = async ({ metricId, measured }: Part) => {
    for (const piece of piecesOf(measured, pieceSize)) await send(piece.map(result(metricId)));
  };

  const parts = await readPhone(connection, way);
  // Metrics that are new to the service are read from its last upload on, which any piece moves. So they go out first,
  // with the first pieces of all of them together.
  const fresh = parts.filter(({ isNew }) => isNew);
  const firsts = fresh.flatMap(({ metricId, measured }) => measured.slice(0, 1).map(result(metricId)));
  if (firsts.length > 1) await unlessRefused(send(firsts));
  for (const part of [...fresh, ...parts.filter(({ isNew }) => !isNew)]) await unlessRefused(sendPart(part));
}

/**
 * Sends what this phone has measured since the last sync. A sync belongs to its user and connection, and ends with
 * either. Only one runs at a time. Returns whether it has loaded again what shows.
 */
const sync =
  (way: Way, question?: { asksForRest: true }): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    // When Android's question over the app closes, that looks like a return to the page, and would bring it up again.
    if (isRefusalTold()) return false;
    let hasNews = false;
    let handleAccess: AppThunk<Promise<void>> | undefined;
    await dispatch(
      serverOperation({
        actions: healthActions.addMetricResults,
        place: CONNECTION,
        ifRunning: 'skip',
        acrossAccounts: true,
        request: async (store) => {
          const connection = await store.dispatch(currentConnection());
          store.stopIfOver();
          if (!connection?.isThisPhone) return;
          const access = await requestHealthAccess(question);
          store.stopIfOver();
          if (access === 'given') {
            await sendAll(connection, way, store, () => {
              hasNews = true;
            });
          } else handleAccess = handleRefusal(connection, access);
        },
      }),
    );
    if (handleAccess) await dispatch(handleAccess);
    // Once, not after every piece.
    if (!hasNews || !isCurrentDeviceConnected(getState())) return false;
    await dispatch(reloadHealthData());
    return true;
  };

export const syncHealthData = () => sync(inForeground());
/** After the user has connected this phone: asks for access to everything. */
export const syncFirstHealthData = () => sync(inForeground(), { asksForRest: true });
/** Syncs while the app is in the background. */
export const syncHealthDataInBackground = () => sync(forNobody());
