import { Platform } from 'react-native';

/** Back to the page before this one. A browser's button takes back every step; a phone's doesn't show a page twice. */
export const backBehavior = Platform.OS === 'web' ? 'fullHistory' : 'history';
