import { type PushUser, pushEndpoint, pushEndpointId } from './pushEndpoint';
import { settings } from './settings';

// A browser gets no notifications here. Its endpoint is kept by the local service, for the settings to show.

const nothing = () => {};

export const listenForDeviceToken = (_onToken: (token: string) => void): (() => void) => nothing;
export const onNotificationOpened = (_onLink: (link: string) => void): (() => void) => nothing;
export const requestNotificationPermission = async (): Promise<void> => {};

export async function identifyUser(user: PushUser, deviceToken = 'browser'): Promise<void> {
  if (settings.environment !== 'development') return;
  await fetch(`${settings.apiUrl}_test/endpoints/${await pushEndpointId()}`, {
    method: 'PUT',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(pushEndpoint(user, deviceToken)),
  }).catch(nothing);
}
