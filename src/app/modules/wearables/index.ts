export { isCurrentDeviceConnected } from './health';
export { openWearables } from './openWearables';
export type * from './types';
export { useWearablesBackground } from './useWearablesBackground';
