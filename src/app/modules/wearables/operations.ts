import { deviceId } from '@/platform/deviceId';
import { authedClient, recordOf, rowsOf } from '@/platform/http';
import type { Day, DeviceConnection } from '@/shared/types';
import { serverOperation } from '@/store/serverOperation';

import { appleHealthActions, googleFitActions, type HealthActions } from './actions';
import type { ExertionScore, MetricId, MetricResultSample, MetricSummary } from './types';

const getRecord = async <T>(path: string) => recordOf(await authedClient.get<T>(path));
const getRows = async <Row>(path: string) => rowsOf(await authedClient.get<Row[]>(path));
const onDay = (date?: Day) => (date ? `?date=${date}` : '');

/** What is asked of the service for either phone. Always about the signed-in user. */
const healthOperations = (actions: HealthActions) => ({
  getAllDeviceConnections: () =>
    serverOperation({
      actions: actions.getAllDeviceConnections,
      place: actions.getAllDeviceConnections.start.type,
      request: async () => ({
        connections: await getRows<DeviceConnection>('/me/devices'),
        thisDevice: await deviceId(),
      }),
    }),
  getLatestMetricResults: (metricId: MetricId) =>
    serverOperation({
      actions: actions.getLatestMetricResults,
      place: `${actions.getLatestMetricResults.start.type} ${metricId}`,
      request: () => getRecord<MetricResultSample>(`/me/metrics/${metricId}/results/latest`),
    }),
  getMetricResultsSummary: (date?: Day) =>
    serverOperation({
      actions: actions.getMetricResultsSummary,
      place: actions.getMetricResultsSummary.start.type,
      request: () => getRows<MetricSummary>(`/me/metrics/results/summary${onDay(date)}`),
    }),
  getExertionScore: (date?: Day) =>
    serverOperation({
      actions: actions.getExertionScore,
      place: actions.getExertionScore.start.type,
      request: async () => ({
        data: await getRecord<ExertionScore>(`/me/scores/exertion${onDay(date)}`),
        scoreDate: date ?? null,
      }),
    }),
});

export const {
  getAllDeviceConnections: getAllDeviceConnectionsForUser,
  getLatestMetricResults: getMeLatestMetricResultsById,
  getMetricResultsSummary: getMeMetricResultsSummary,
  getExertionScore: getMeExertionScore,
} = healthOperations(appleHealthActions);

export const {
  getAllDeviceConnections: getAllAndroidDeviceConnectionsForUser,
  getLatestMetricResults: androidGetMeLatestMetricResultsById,
  getMetricResultsSummary: androidGetMeMetricResultsSummary,
  getExertionScore: androidGetMeExertionScore,
} = healthOperations(googleFitActions);
