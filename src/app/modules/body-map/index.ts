export { setFirstTime } from './actions';
export { bodyMapStart } from './bodyMapStart';
