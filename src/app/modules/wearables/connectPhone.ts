import { openHealthAccess } from '@/platform/healthSource';
import type { HealthAccess } from '@/platform/healthSource.types';
import { alerts, askOnce, confirm, showAlert } from '@/shared/feedback/alerts';
import { telling } from '@/shared/feedback/telling';
import { openPage } from '@/shared/navigation/openPage';
import type { AppThunk, Outcome } from '@/store/serverOperation';

import { healthConnection, healthKit, isCurrentDeviceConnected } from './health';
import {
  addNewDeviceConnection,
  deleteDeviceConnections,
  getAllDeviceConnectionsForUser,
  updateDeviceConnection,
} from './operations';
import type { HealthConnection } from './types';

const OTHER_PHONE = ` Your ${healthKit} data is currently being integrated from a different device. Would you like to update your device connection to pair with the current device?`;

/** Whether the connection has been removed on another phone. */
const isGone = (outcome: Outcome<unknown>) => outcome.status === 'failed' && outcome.failure.response?.status === 404;

/** Makes this phone the source of the user's health data. Returns whether it is. */
export const connectPhone =
  (): AppThunk<Promise<boolean>> =>
  async (dispatch, getState, { operations }) => {
    const session = operations.session();
    // Another phone may have been connected or disconnected meanwhile.
    const found = await dispatch(telling(getAllDeviceConnectionsForUser()));
    const other = healthConnection(getState());
    if (found.status === 'failed' || other === undefined) return false;
    if (other?.isThisPhone) return true;
    if (other && !(await confirm({ title: 'Alert', message: OTHER_PHONE, confirm: 'Update' }))) return false;
    // The next user may have signed in by now.
    if (session !== operations.session()) return false;
    const outcome = await dispatch(other ? updateDeviceConnection(other.id) : addNewDeviceConnection());
    if (isGone(outcome)) return dispatch(connectPhone());
    if (outcome.status === 'failed') await showAlert('Error', outcome.text);
    return outcome.status === 'done';
  };

/** Disconnects the phone. The service keeps its data, and the app its access to the phone's. */
export const disconnectPhone = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!isCurrentDeviceConnected(getState())) return;
  await dispatch(telling(deleteDeviceConnections()));
};

const missing: Record<Exclude<HealthAccess, 'given'>, { message: string; confirm: string }> = {
  refused: {
    message: 'Health Connect needs your permission to share your health data with Pelidor.',
    confirm: 'Settings',
  },
  'not installed': {
    message: 'Your health data come from Health Connect, which this phone does not have yet.',
    confirm: 'Get It',
  },
};

/** Whether an alert about the refusal shows. */
export const isRefusalTold = () =>
  alerts.items().some(({ message }) => Object.values(missing).some((one) => one.message === message));

/**
 * The app may not read the phone's health data. The user can allow it in the settings, which the next sync notices.
 * Otherwise this phone is disconnected, as it won't send anything.
 */
export const handleRefusal =
  ({ id }: HealthConnection, access: keyof typeof missing): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (await askOnce({ title: 'Error', ...missing[access], cancel: 'OK' })) return openHealthAccess();
    // Another user may have signed in.
    if (healthConnection(getState())?.id !== id) return;
    await dispatch(disconnectPhone());
    openPage('WearableOnboardingScreen2');
  };
