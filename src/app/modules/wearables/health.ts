import { phone } from '@/platform/phone';
import { isLoading } from '@/store/loaded';
import type { RootState } from '@/store/rootReducer';

import { appleHealthActions, googleFitActions } from './actions';
import { CONNECTIONS } from './paths';

/** Of the health service of the phone that the app runs on. */
export const healthActions = phone === 'ios' ? appleHealthActions : googleFitActions;
export const healthOf = ({ appleHealthKit, googleFit }: RootState) => (phone === 'ios' ? appleHealthKit : googleFit);

/** Null: the user has connected no phone. Undefined: the service has not said yet. */
export const healthConnection = (state: RootState) => healthOf(state).data.connection.data;
/** The service is being asked for the first time. */
export const isConnectionLoading = (state: RootState) =>
  healthConnection(state) === undefined && isLoading(healthOf(state).data.connection, CONNECTIONS);
/** The user's health data come from this phone. */
export const isCurrentDeviceConnected = (state: RootState) => Boolean(healthConnection(state)?.isThisPhone);

/**
 * Android reads Health Connect. The texts say what its users have known: change the name here, and it changes wherever
 * the app shows it. Only where they have to allow something does it have the phone's own name.
 */
const GOOGLE_FIT = 'Google Fit';

const names = (apple: string) => (phone === 'ios' ? apple : GOOGLE_FIT);
/** What Apple's users see on their home screen, the service behind it, and that in the question whether to change it. */
export const healthApp = names('Apple Health');
export const healthService = names('Apple HealthKit');
export const healthKit = names('Apple Health Kit');
