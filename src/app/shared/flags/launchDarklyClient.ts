import { type FlagService, type FlagUser, startFlagService } from '@/platform/flagService';
import { settings } from '@/platform/settings';

import { type FeatureFlagKey, type FlagValue, flagDefaults } from './flagDefaults';

/** The value until the service answers. In development, without a service, the settings decide. */
function localFlag<Key extends FeatureFlagKey>(key: Key): FlagValue<Key> {
  const { featureFlagKey, developmentFlags } = settings;
  const chosen: Partial<typeof flagDefaults> = featureFlagKey ? {} : JSON.parse(developmentFlags || '{}');
  return chosen[key] ?? flagDefaults[key];
}

let service: FlagService | undefined;
const listeners = new Set<() => void>();
const tellListeners = () => {
  for (const listener of listeners) listener();
};

export const launchDarklyClient = {
  /** The flag as it stands now. */
  read<Key extends FeatureFlagKey>(key: Key): FlagValue<Key> {
    const fallback = localFlag(key);
    const value = service?.variation(key, fallback);
    return typeof value === typeof fallback ? value : fallback;
  },

  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },

  /** Loads the flags of a user, and follows their changes from then on. */
  async identify(user: FlagUser) {
    if (!settings.featureFlagKey) return;
    try {
      const { client, identified } = await startFlagService(settings.featureFlagKey, user);
      service = client;
      service.on('change', tellListeners);
      await identified;
    } catch (error) {
      console.log('launchDarklyClientError', error);
    }
    tellListeners();
  },

  /** Sends what the service has not been told yet. */
  async flush() {
    await service?.flush();
  },
};
