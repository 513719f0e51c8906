import { createContext, type ReactNode, use } from 'react';
import { type ImageStyle, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import type { UserSkin } from '@/shared/types';

import { darkTheme, lightTheme, type ThemeScheme } from './themes';

/** The light or dark scheme with the colours and flags of the user's organisation, as the service sent them. */
export type Theme = ThemeScheme & {
  colorAccent?: UserSkin['accent'];
  colorPrimary?: UserSkin['primary'];
  colorSecondary?: UserSkin['secondary'];
  isAccentDarkTheme?: UserSkin['accentDarkTheme'];
  isDarkMode?: UserSkin['darknessMode'];
  isPrimaryDarkTheme?: UserSkin['darkTheme'];
  isSecondaryDarkTheme?: UserSkin['secondaryDarkTheme'];
};

export function buildTheme(skin?: Partial<UserSkin>): Theme {
  const scheme = skin?.darknessMode ? darkTheme : lightTheme;
  if (!skin) return scheme;
  return {
    colorAccent: skin.accent,
    colorPrimary: skin.primary,
    colorSecondary: skin.secondary,
    isAccentDarkTheme: skin.accentDarkTheme,
    isDarkMode: skin.darknessMode,
    isPrimaryDarkTheme: skin.darkTheme,
    isSecondaryDarkTheme: skin.secondaryDarkTheme,
    ...scheme,
  };
}

/** What is drawn on a colour of the organisation, by the theme's flag that says whether that is dark. */
export const inkOn = (isDark: Theme['isPrimaryDarkTheme']) => (isDark ? 'white' : '#444444');

const ThemeContext = createContext<Theme>(lightTheme);

export function ThemeProvider({ theme, children }: { theme: Theme; children: ReactNode }) {
  return <ThemeContext value={theme}>{children}</ThemeContext>;
}

export const useTheme = () => use(ThemeContext);

type Styles<T> = { [K in keyof T]: ViewStyle | TextStyle | ImageStyle };

/** Styles at the foot of a component's file: `const useStyles = themed((theme) => ({ … }))`. Made once a theme. */
export function themed<T extends Styles<T>>(styles: (theme: Theme) => T & Styles<unknown>): () => T {
  const made = new WeakMap<Theme, T>();
  return () => {
    const theme = useTheme();
    let sheet = made.get(theme);
    if (!sheet) {
      sheet = StyleSheet.create(styles(theme) as T & Styles<T>) as T;
      made.set(theme, sheet);
    }
    return sheet;
  };
}
