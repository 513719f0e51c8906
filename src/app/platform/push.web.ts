import axios from 'axios';

import { type OptOut, type PushUser, pushEndpoint, pushEndpointId } from './pushEndpoint';
import { settings } from './settings';

// A browser gets no notifications here. Its endpoint is kept by the local service, for the settings to show.

const nothing = () => {};

export const listenForDeviceToken = (_onToken: (token: string) => void): (() => void) => nothing;
export const onNotificationOpened = (_onLink: (link: string) => void): (() => void) => nothing;
export const requestNotificationPermission = async (): Promise<void> => {};

async function updateEndpoint(user: PushUser, deviceToken = 'browser', optOut?: OptOut): Promise<void> {
  if (settings.environment !== 'development') return;
  const address = `${settings.apiUrl}_test/endpoints/${await pushEndpointId()}`;
  await axios.put(address, pushEndpoint(user, deviceToken, optOut));
}

export const identifyUser = (user: PushUser, deviceToken?: string): Promise<void> =>
  updateEndpoint(user, deviceToken).catch(nothing);
export const setPushOptOut = (user: PushUser, optOut: OptOut, deviceToken?: string): Promise<void> =>
  updateEndpoint(user, deviceToken, optOut);
export const hasNotificationPermission = async (): Promise<boolean> => true;
