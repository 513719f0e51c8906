import { deviceId } from '@/platform/deviceId';
import { authedClient, readAnswer, readChanged } from '@/platform/http';
import { list } from '@/platform/schema';
import { CurrentUser, type Day, DeviceConnection } from '@/shared/types';
import { afterChange } from '@/store/askAgainIfChanged';
import type { Loaded } from '@/store/loaded';
import { loadFrom } from '@/store/loadFrom';
import type { OperationActions } from '@/store/operationActions';
import { operationActions } from '@/store/operationActions';
import { orAgain, orArrived } from '@/store/orArrived';
import {
  type AppDispatch,
  type AppThunk,
  type Operation,
  type Outcome,
  type StoreAccess,
  serverOperation,
} from '@/store/serverOperation';
import { healthSettingsSaved } from '@/store/sharedActions';

import { fetchWearablesTrend, getTodayExertionScore } from './actions';
import { healthActions, healthConnection, healthOf } from './health';
import { CONNECTIONS } from './paths';
import { ExertionScore, type HealthConnection } from './types';

// Health data belong to the person, so their answers count in any organisation.
const ofPerson = { acrossAccounts: true };

export const getMeMetricResultsSummary = (path: string) =>
  loadFrom(healthActions.getMetricResultsSummary, path, ofPerson);
export const getMeExertionScore = (path: string) => loadFrom(healthActions.getExertionScore, path, ofPerson);
export const getMeResultsById = (path: string, page?: number) =>
  loadFrom(healthActions.getResults, path, { ...ofPerson, page });
export const getWearablesTrend = (path: string) => loadFrom(fetchWearablesTrend, path, ofPerson);

/** The service decides which day it is. The answer counts for the day on which it was asked. */
export const getMeTodayExertionScore = (today: Day) =>
  serverOperation({
    actions: getTodayExertionScore,
    question: today,
    ...ofPerson,
    request: async () => readAnswer(ExertionScore, await authedClient.get('/me/scores/exertion')),
  });

// ---- the phone that the data come from

const seen = (connection: DeviceConnection, isThisPhone: boolean): HealthConnection => ({
  ...connection,
  isThisPhone,
  seenAt: Date.now(),
});

/** The user's connected phones, of which the first counts. */
async function findConnections(): Promise<HealthConnection[]> {
  const connections = readAnswer(list(DeviceConnection), await authedClient.get(CONNECTIONS));
  const id = await deviceId();
  return connections.filter((one) => one.connectionType === 0).map((one) => seen(one, one.deviceId === id));
}
const findConnection = async () => (await findConnections())[0] ?? null;

export const getAllDeviceConnectionsForUser = (): Operation<HealthConnection | null> => async (dispatch, getState) => {
  const before = healthConnection(getState());
  return dispatch(
    serverOperation({
      actions: healthActions.getConnection,
      question: CONNECTIONS,
      ...ofPerson,
      request: findConnection,
      // Ignores an answer that set out before the user has changed the connection.
      isWanted: (state) => healthConnection(state) === before,
    }),
  );
};

/**
 * Skipped while one is running: if the user comes back and presses again, a second connection would outlive the first.
 */
export const addNewDeviceConnection = () =>
  serverOperation({
    actions: healthActions.createConnection,
    ifRunning: 'skip',
    ...ofPerson,
    request: () =>
      orArrived(
        async () => {
          const body = { connectionType: 0, deviceId: await deviceId() };
          return seen(readAnswer(DeviceConnection, await authedClient.post(CONNECTIONS, body)), true);
        },
        async () => (await findConnections()).find(({ isThisPhone }) => isThisPhone),
      ),
  });

/** The place of the connection in requests. A change of it ends a sync, and none begins until that is answered. */
export const CONNECTION = 'the connected phone';

const changeConnection = (
  actions: OperationActions<HealthConnection | null>,
  change: (store: StoreAccess) => Promise<HealthConnection | null>,
) => serverOperation({ actions, place: CONNECTION, ...ofPerson, request: (store) => orAgain(() => change(store)) });

/** Makes this phone replace the one before. */
export const updateDeviceConnection = (id: number) =>
  changeConnection(healthActions.updateConnection, async ({ getState }) => {
    const body = { deviceId: await deviceId() };
    const answer = await authedClient.put(`${CONNECTIONS}/${id}`, body);
    return seen(readChanged(DeviceConnection, healthConnection(getState()), { ...body, id }, answer), true);
  });

/** Deletes all connections of this phone: a bad network may have left several. */
export const deleteDeviceConnections = () =>
  changeConnection(healthActions.deleteConnection, async () => {
    const connections = await findConnections();
    const own = connections.filter(({ isThisPhone }) => isThisPhone);
    for (const { id } of own) await authedClient.patch(`${CONNECTIONS}/${id}/delete`);
    return connections.find((one) => !own.includes(one)) ?? null;
  });

// ---- the user

const ME = '/me';

const saveActions = operationActions<CurrentUser>('UPDATE_USER_INFO_FOR_WEARABLE_INTEGRATION', {
  fulfilled: healthSettingsSaved.type,
});

const getMe = async () => readAnswer(CurrentUser, await authedClient.get(ME));

/** What was not chosen here stays as it is by now: another phone may have changed it. */
export const updateUserInfoForWearableIntegration = ({ birth, isShared }: { birth?: Day; isShared?: boolean }) =>
  serverOperation({
    actions: saveActions,
    request: async () => {
      const held = await getMe();
      const settings = {
        birth: birth ?? held.birth,
        userSettings: { shareWearableData: isShared ?? held.userSettings.shareWearableData !== 0 },
      };
      const change = async () =>
        readChanged(CurrentUser, held, settings, await orAgain(() => authedClient.put(ME, settings)));
      return afterChange(ME, change, getMe);
    },
  });

// ---- again

type Load = (question: string) => Operation;

const again = async ({ asked }: Loaded<unknown>, load: Load, dispatch: AppDispatch): Promise<Outcome<unknown>> =>
  asked === undefined ? { status: 'skipped' } : dispatch(load(asked));

/** Loads the score again, for the day of the last load. */
export const reloadExertionScore = (): Operation => (dispatch, getState) =>
  again(healthOf(getState()).data.exertionScore, getMeExertionScore, dispatch);

/** Loads again what is shown, after a sync. */
export const reloadHealthData = (): AppThunk<Promise<Outcome<unknown>[]>> => async (dispatch, getState) => {
  const { metricsResultsSummary, todayExertionScore, currentMetricResultsSamples: samples } = healthOf(getState()).data;
  return Promise.all([
    dispatch(getAllDeviceConnectionsForUser()),
    dispatch(reloadExertionScore()),
    again(metricsResultsSummary, getMeMetricResultsSummary, dispatch),
    again(todayExertionScore, getMeTodayExertionScore, dispatch),
    // Rows that the user is reading stay.
    again(samples.data?.length === 0 ? samples : {}, getMeResultsById, dispatch),
  ]);
};
