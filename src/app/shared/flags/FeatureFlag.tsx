import type { ReactNode } from 'react';

import type { FeatureFlagKey } from './flagDefaults';
import { useFlag } from './useFlag';

type Props = { flagKey: Exclude<FeatureFlagKey, 'ping-server-url'>; children: ReactNode };

/** Shows its children while the flag is on. */
export const FeatureFlag = ({ flagKey, children }: Props) => (useFlag(flagKey) ? children : null);
