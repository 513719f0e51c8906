export { BottomSheetSupport } from './BottomSheetSupport';
