import { phone } from '@/platform/phone';
import { isLoading } from '@/store/loaded';
import type { RootState } from '@/store/rootReducer';

import { appleHealthActions, googleFitActions } from './actions';
import { CONNECTIONS } from './paths';

/** The actions of this phone's health service. */
export const healthActions = phone === 'ios' ? appleHealthActions : googleFitActions;
export const healthOf = ({ appleHealthKit, googleFit }: RootState) => (phone === 'ios' ? appleHealthKit : googleFit);

/** The connected phone. Null: none. Undefined: not loaded yet. */
export const healthConnection = (state: RootState) => healthOf(state).data.connection.data;
/** Whether the connection is loading for the first time. */
export const isConnectionLoading = (state: RootState) =>
  healthConnection(state) === undefined && isLoading(healthOf(state).data.connection, CONNECTIONS);
/** Whether the user's health data come from this phone. */
export const isCurrentDeviceConnected = (state: RootState) => Boolean(healthConnection(state)?.isThisPhone);

/**
 * Android reads Health Connect, but the texts use the name that users know. It is changed here alone. Where they have
 * to allow something, the phone's own name stands.
 */
const GOOGLE_FIT = 'Google Fit';

const names = (apple: string) => (phone === 'ios' ? apple : GOOGLE_FIT);
/** The names of the app on the home screen, of the service behind it, and that in the question whether to change it. */
export const healthApp = names('Apple Health');
export const healthService = names('Apple HealthKit');
export const healthKit = names('Apple Health Kit');
