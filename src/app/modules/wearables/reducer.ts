import { combineReducers, createReducer } from '@reduxjs/toolkit';
import type { Day, DeviceConnection } from '@/shared/types';
import { loadingFlags } from '@/store/operationActions';
import { set } from '@/store/set';

import { appleHealthActions, googleFitActions, type HealthActions } from './actions';
import type { DisplayDay, ExertionScore, MetricId, MetricResultSample, MetricSummary } from './types';

type Empty = Record<string, never>;

const latestResults = {
  1: 'latestResultsForHeartRate',
  2: 'latestResultsForSleep',
  3: 'latestResultsForSteps',
  4: 'latestResultsForBasalEnergyBurned',
  5: 'latestResultsForActiveEnergyBurned',
  6: 'latestResultsForHRV',
} as const;

type LatestResults = Record<(typeof latestResults)[MetricId], MetricResultSample | Empty>;

type HealthData = LatestResults & {
  deviceConnections: DeviceConnection[];
  /** The health service that the user has connected is this phone's. */
  isCurrentDeviceConnected: boolean;
  metricsResultsSummary: MetricSummary[];
  /** Of the day shown. */
  exertionScore: (ExertionScore & { date: Day | null }) | Empty;
  wearableDataDisplayDate: DisplayDay | Empty;
  /** What the service stored of the last upload. */
  recentlySyncedData: MetricResultSample[];
};

const initialData: HealthData = {
  deviceConnections: [],
  isCurrentDeviceConnected: false,
  latestResultsForHeartRate: {},
  latestResultsForSleep: {},
  latestResultsForSteps: {},
  latestResultsForBasalEnergyBurned: {},
  latestResultsForActiveEnergyBurned: {},
  latestResultsForHRV: {},
  metricsResultsSummary: [],
  exertionScore: {},
  wearableDataDisplayDate: {},
  recentlySyncedData: [],
};

const healthData = (actions: HealthActions) =>
  createReducer(initialData, (builder) => {
    builder
      .addCase(actions.getAllDeviceConnections.fulfilled, (state, { payload: { connections, thisDevice } }) => {
        const phone = connections.find(({ connectionType }) => connectionType === 0);
        state.deviceConnections = connections;
        state.isCurrentDeviceConnected = phone?.deviceId === thisDevice;
      })
      .addCase(actions.getLatestMetricResults.fulfilled, (state, { payload }) => {
        // A metric without samples is answered by a record without fields.
        const field = latestResults[payload.metric?.id];
        if (field) state[field] = payload;
      })
      .addCase(actions.getMetricResultsSummary.fulfilled, set('metricsResultsSummary'))
      .addCase(actions.getExertionScore.fulfilled, (state, { payload: { data, scoreDate } }) => {
        state.exertionScore = { ...data, date: scoreDate };
      })
      .addCase(actions.setDisplayDate, set('wearableDataDisplayDate'));
  });

const appleUi = createReducer(
  { isMetricsResultsSummaryLoading: false, isRecentlySyncedDataLoading: false, isEXertionScoreLoading: false },
  (builder) =>
    loadingFlags(builder, {
      isMetricsResultsSummaryLoading: [appleHealthActions.getMetricResultsSummary],
      isEXertionScoreLoading: [appleHealthActions.getExertionScore],
    }),
);
const googleUi = createReducer({ isMetricsResultsSummaryLoading: false }, (builder) =>
  loadingFlags(builder, { isMetricsResultsSummaryLoading: [googleFitActions.getMetricResultsSummary] }),
);

export const appleHealthKitReducer = combineReducers({ data: healthData(appleHealthActions), ui: appleUi });
export const googleFitReducer = combineReducers({ data: healthData(googleFitActions), ui: googleUi });
