import { nativeApplicationVersion } from 'expo-application';
import { Platform } from 'react-native';

/** Which phone this is, wherever the two behave differently. */
export const phone: 'ios' | 'android' = Platform.OS === 'ios' ? 'ios' : 'android';

export const appVersion = nativeApplicationVersion ?? '1.0.0';
