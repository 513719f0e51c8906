import { settings } from './settings';

/** Stands in for a provider's sign-in window, in development only. */
export const askForAccount = (provider: string): string | undefined =>
  settings.isReleased ? undefined : globalThis.prompt(`E-mail address of the ${provider} account`)?.trim();
