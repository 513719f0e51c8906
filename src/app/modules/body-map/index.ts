export { setFirstTime, setIsBodyMapBottomSheetOpen } from './actions';
export { bodyMapStart } from './bodyMapStart';
