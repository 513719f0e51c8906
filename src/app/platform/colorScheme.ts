import { Appearance } from 'react-native';

/** The phone's own alerts, keyboards and pickers take the app's look, whatever the phone is set to. */
export const setColorScheme = (isDark: boolean) => Appearance.setColorScheme(isDark ? 'dark' : 'light');
