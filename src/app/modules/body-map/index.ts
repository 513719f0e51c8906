export { setFirstTime } from './actions';
