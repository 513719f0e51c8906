import { useSyncExternalStore } from 'react';

import type { FeatureFlagKey, FlagValue } from './flagDefaults';
import { launchDarklyClient } from './launchDarklyClient';

/** The flag's present value. */
export const useFlag = <Key extends FeatureFlagKey>(key: Key): FlagValue<Key> =>
  useSyncExternalStore(launchDarklyClient.subscribe, () => launchDarklyClient.read(key));
