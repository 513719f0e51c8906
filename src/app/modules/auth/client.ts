import { settings } from '@/platform/settings';

/** How the app makes itself known in a token request. */
export const client = { client_id: settings.clientId, client_secret: settings.clientSecret };
