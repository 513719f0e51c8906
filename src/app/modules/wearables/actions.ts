import { createAction } from '@reduxjs/toolkit';

import { list } from '@/platform/schema';
import type { Day } from '@/shared/types';
import { loadActions, operationActions } from '@/store/operationActions';

import {
  type DisplayDay,
  ExertionScore,
  ExertionTrendEntry,
  type HealthConnection,
  MetricResultSample,
  MetricSummary,
} from './types';

type Connection = HealthConnection | null;

/** Both phones' health services have the same actions, under different texts. */
const healthActions = (
  platform: '' | 'ANDROID_',
  connection: Record<'load' | 'create' | 'update' | 'remove', string>,
) => ({
  getConnection: operationActions<Connection>(connection.load),
  createConnection: operationActions<Connection>(connection.create),
  updateConnection: operationActions<Connection>(connection.update),
  deleteConnection: operationActions<Connection>(connection.remove),
  /** Covers a whole sync. */
  addMetricResults: operationActions<void>(`${platform}ADD_ME_METRIC_RESULTS`),
  getMetricResultsSummary: loadActions(`${platform}GET_ME_METRICS_RESULTS_SUMMARY`, list(MetricSummary)),
  // The blank is intentional.
  getResults: loadActions(`${platform}GET_ME_RESULTS_BY_ID`, list(MetricResultSample), {
    rejected: ` ${platform}GET_ME_RESULTS_BY_ID_REJECTED`,
  }),
  getExertionScore: loadActions(`${platform}GET_ME_EXERTION_SCORE`, ExertionScore),
  setDisplayDate: createAction<DisplayDay>(`${platform}SET_WEARABLE_DATA_DISPLAY_DATE`),
});

export type HealthActions = ReturnType<typeof healthActions>;

export const appleHealthActions = healthActions('', {
  load: 'GET_ALL_DEVICE_CONNECTIONS_FOR_USER',
  create: 'CREATE_NEW_DEVICE_CONNECTION',
  update: 'UPDATE_HEALTHKIT_DEVICE_CONNECTION',
  remove: 'DELETE_DEVICE_CONNECTION',
});
export const googleFitActions = healthActions('ANDROID_', {
  load: 'GET_ALL_ANDROID_DEVICE_CONNECTIONS_FOR_USER',
  create: 'CREATE_NEW_ANDROID_DEVICE_CONNECTION',
  update: 'UPDATE_ANDROID_DEVICE_CONNECTION',
  remove: 'DELETE_ANDROID_DEVICE_CONNECTION',
});

// For both phones.
export const getTodayExertionScore = operationActions<ExertionScore>('GET_ME_TODAY_EXERTION_SCORE');
export const setIsIntensityBottomSheetOpen = createAction<boolean>('SET_IS_INTENSITY_BOTTOM_SHEET_OPEN');
/** Picked in the data settings, where it stays until the app ends. */
export const setSelectedDateOfBirth = createAction<Day>('SET_SELECTED_DATE_OF_BIRTH');

export type WearablesTab = 'main' | 'trend';
export const setActiveWearablesTab = createAction<WearablesTab>('SET_ACTIVE_WEARABLES_TAB');
export const fetchWearablesTrend = loadActions('FETCH_WEARABLES_TREND', list(ExertionTrendEntry));
