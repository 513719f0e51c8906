import { settings } from './settings';

/** Phones load only encrypted pages, which nearly all sites have. In development the service has none. */
export const encrypted = (address: string): string =>
  [settings.apiUrl, settings.website].some((own) => address.startsWith(own))
    ? address
    : address.replace(/^http:/i, 'https:');
