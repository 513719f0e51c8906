import { settings } from './settings';

/** Phones load no page without encryption, and few sites lack it. In development the service does. */
export const encrypted = (address: string): string =>
  [settings.apiUrl, settings.website].some((own) => address.startsWith(own))
    ? address
    : address.replace(/^http:/i, 'https:');
