import { confirm, showAlert } from '@/shared/feedback/alerts';
import { openPage } from '@/shared/navigation/openPage';
import type { AppThunk } from '@/store/serverOperation';

import { healthApp, healthConnection, healthKit } from './health';
import {
  addNewDeviceConnection,
  deleteDeviceConnectionByDeviceId,
  getAllDeviceConnectionsForUser,
  updateDeviceConnection,
} from './operations';
import type { HealthConnection } from './types';

const OTHER_PHONE = ` Your ${healthKit} data is currently being integrated from a different device. Would you like to update your device connection to pair with the current device?`;

/** Makes this phone the one that the user's health data come from. Answers whether it is. */
export const connectPhone = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  if (healthConnection(getState()) === undefined) {
    const found = await dispatch(getAllDeviceConnectionsForUser());
    if (found.status === 'failed') await showAlert('Error', found.text);
    if (found.status !== 'done') return false;
  }
  const other = healthConnection(getState());
  if (other?.isThisPhone) return true;
  if (other && !(await confirm({ title: 'Alert', message: OTHER_PHONE, confirm: 'Update' }))) return false;
  const outcome = await dispatch(other ? updateDeviceConnection(other.id) : addNewDeviceConnection());
  if (outcome.status === 'failed') await showAlert('Error', outcome.text);
  return outcome.status === 'done';
};

/** The service keeps what it has; the access that the phone has granted stays, too. */
export const disconnectPhone = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const connection = healthConnection(getState());
  if (!connection?.isThisPhone) return;
  const outcome = await dispatch(deleteDeviceConnectionByDeviceId(connection.id));
  if (outcome.status === 'failed') await showAlert('Error', outcome.text);
};

/** The phone may not be read: then nothing comes from it, and its connection goes. */
export const handleRefusal =
  ({ id }: HealthConnection): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await showAlert('Error', `${healthApp} needs you to sign in to your account to access your health data`);
    // Meanwhile another phone may have taken its place, or another user this one.
    if (healthConnection(getState())?.id === id) await dispatch(getAllDeviceConnectionsForUser());
    const connection = healthConnection(getState());
    if (connection?.id !== id || !connection.isThisPhone) return;
    await dispatch(disconnectPhone());
    openPage('WearableOnboardingScreen2');
  };
