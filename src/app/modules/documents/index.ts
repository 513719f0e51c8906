export type * from './types';
export { useOpenDocument } from './useOpenDocument';
