import { Platform } from 'react-native';

/** Where "back" leads. A browser's button takes back every step. A phone's doesn't show a page twice. */
export const backBehavior = Platform.OS === 'web' ? 'fullHistory' : 'history';
