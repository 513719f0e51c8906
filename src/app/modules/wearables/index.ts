export { ExertionBadge } from './components/ExertionBadge';
export { WearablesWidget } from './components/WearablesWidget';
export { openWearables } from './openWearables';
export { reloadExertionScore } from './operations';
export type * from './types';
export { useWearablesBackground } from './useWearablesBackground';
