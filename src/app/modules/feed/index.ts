export { fetchFeedPostById } from './operations';
export type * from './types';
