export * from './types';
export { useOpenDocument } from './useOpenDocument';
