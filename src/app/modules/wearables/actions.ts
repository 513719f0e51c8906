import { createAction } from '@reduxjs/toolkit';
import type { Day, DeviceConnection } from '@/shared/types';
import { operationActions } from '@/store/operationActions';

import type { DisplayDay, ExertionScore, MetricResultSample, MetricSummary } from './types';

type Connections = { connections: DeviceConnection[]; thisDevice: string };
type DayScore = { data: ExertionScore; scoreDate: Day | null };

/** Both phones' health services do the same under texts of their own. */
const healthActions = (allConnections: string, platform: '' | 'ANDROID_') => ({
  getAllDeviceConnections: operationActions<Connections>(allConnections),
  getLatestMetricResults: operationActions<MetricResultSample>(`${platform}GET_ME_LATEST_METRIC_RESULTS_BY_ID`),
  getMetricResultsSummary: operationActions<MetricSummary[]>(`${platform}GET_ME_METRICS_RESULTS_SUMMARY`),
  getExertionScore: operationActions<DayScore>(`${platform}GET_ME_EXERTION_SCORE`),
  setDisplayDate: createAction<DisplayDay>(`${platform}SET_WEARABLE_DATA_DISPLAY_DATE`),
});

export type HealthActions = ReturnType<typeof healthActions>;

export const appleHealthActions = healthActions('GET_ALL_DEVICE_CONNECTIONS_FOR_USER', '');
export const googleFitActions = healthActions('GET_ALL_ANDROID_DEVICE_CONNECTIONS_FOR_USER', 'ANDROID_');

export const setWearableDataDisplayDate = appleHealthActions.setDisplayDate;
export const googleFitSetWearableDataDisplayDate = googleFitActions.setDisplayDate;
