export { useLeftSets } from './leftSets';
