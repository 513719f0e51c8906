import { type ActionReducerMapBuilder, combineReducers, createReducer, isAnyOf } from '@reduxjs/toolkit';

import type { Day } from '@/shared/types';
import { type Loaded, type LoadedPages, loadedFields } from '@/store/loaded';
import { loadingFlags } from '@/store/operationActions';
import { set } from '@/store/set';

import {
  appleHealthActions,
  fetchWearablesTrend,
  getTodayExertionScore,
  googleFitActions,
  type HealthActions,
  setActiveWearablesTab,
  setIsIntensityBottomSheetOpen,
  setSelectedDateOfBirth,
  type WearablesTab,
} from './actions';
import { CONNECTIONS, SAMPLES_PAGE } from './paths';
import type {
  DisplayDay,
  ExertionScore,
  ExertionTrendEntry,
  HealthConnection,
  MetricResultSample,
  MetricSummary,
} from './types';

type HealthData = {
  /** The connected phone. Null: none. */
  connection: Loaded<HealthConnection | null>;
  metricsResultsSummary: Loaded<MetricSummary[]>;
  exertionScore: Loaded<ExertionScore>;
  todayExertionScore: Loaded<ExertionScore>;
  /** The samples of one metric for one day. */
  currentMetricResultsSamples: LoadedPages<MetricResultSample>;
  /** The day that the daily view shows, once that has opened. */
  wearableDataDisplayDate: DisplayDay | null;
};

const initialData: HealthData = {
  connection: {},
  metricsResultsSummary: {},
  exertionScore: {},
  todayExertionScore: {},
  currentMetricResultsSamples: {},
  wearableDataDisplayDate: null,
};

function healthCases(builder: ActionReducerMapBuilder<HealthData>, actions: HealthActions) {
  const { createConnection, updateConnection, deleteConnection } = actions;
  builder
    .addCase(actions.setDisplayDate, set('wearableDataDisplayDate'))
    .addMatcher(
      isAnyOf(createConnection.fulfilled, updateConnection.fulfilled, deleteConnection.fulfilled),
      (state, { payload }) => {
        state.connection = { ...state.connection, data: payload, question: CONNECTIONS };
      },
    );
  loadedFields(builder, {
    currentMetricResultsSamples: { load: actions.getResults, pageSize: SAMPLES_PAGE },
    connection: actions.getConnection,
    metricsResultsSummary: actions.getMetricResultsSummary,
    exertionScore: actions.getExertionScore,
    todayExertionScore: getTodayExertionScore,
  });
}

const healthUi = (actions: HealthActions) =>
  createReducer({ isRecentlySyncedDataLoading: false, isNewDeviceConnecting: false }, (builder) =>
    loadingFlags(builder, {
      isRecentlySyncedDataLoading: [actions.addMetricResults],
      isNewDeviceConnecting: [actions.createConnection],
    }),
  );

const healthReducer = (actions: HealthActions) =>
  combineReducers({
    data: createReducer(initialData, (builder) => healthCases(builder, actions)),
    ui: healthUi(actions),
  });

export const appleHealthKitReducer = healthReducer(appleHealthActions);
export const googleFitReducer = healthReducer(googleFitActions);

type WearablesData = {
  activeWearablesTab: WearablesTab;
  dateOfBirth?: Day;
  trendData: Loaded<ExertionTrendEntry[]>;
};
const initialWearables: WearablesData = { activeWearablesTab: 'main', trendData: {} };

const wearablesData = createReducer(initialWearables, (builder) => {
  builder.addCase(setActiveWearablesTab, set('activeWearablesTab')).addCase(setSelectedDateOfBirth, set('dateOfBirth'));
  loadedFields(builder, { trendData: fetchWearablesTrend });
});

const wearablesUi = createReducer({ isIntensityBottomSheetOpen: false }, (builder) => {
  builder.addCase(setIsIntensityBottomSheetOpen, set('isIntensityBottomSheetOpen'));
});

/** The state that the pages of both phones share. */
export const wearablesReducer = combineReducers({ data: wearablesData, ui: wearablesUi });
