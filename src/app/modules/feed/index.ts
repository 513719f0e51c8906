export type * from './types';
export { useFeedGroups, useFeedUsers } from './useAudience';
