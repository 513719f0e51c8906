export { LatestSession } from './components/LatestSession';
export { SessionFigures } from './components/SessionFigures';
export { fetchSessionByDate, sessionPath } from './sessionOperations';
export { useNewestMe } from './useMe';
