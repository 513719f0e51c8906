import { settings } from './settings';

/** In the place of a provider's own window. In development only. */
export const askForAccount = (provider: string): string | undefined =>
  settings.isReleased ? undefined : globalThis.prompt(`E-mail address of the ${provider} account`)?.trim();
