import { createContext, type ReactNode, use } from 'react';
import { type ImageStyle, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';

import type { UserSkin } from '@/shared/types';

import { darkColors, lightColors } from './colors';
import { inkOn, isSeenOn } from './inkOn';

/** The light or dark colours, with those of the user's organisation, and the text colours for them. */
export type Theme = ReturnType<typeof buildTheme>;

export function buildTheme(skin?: Partial<UserSkin>) {
  const isDarkMode = Boolean(skin?.darknessMode);
  const colors = isDarkMode ? darkColors : lightColors;
  const primary = skin?.primary || colors.darkBlue;
  const accent = skin?.accent || colors.green;
  return {
    isDarkMode,
    colors: {
      ...colors,
      primary,
      onPrimary: inkOn(primary, skin?.darkTheme),
      /** Marks what can be done next. */
      accent,
      onAccent: inkOn(accent, skin?.accentDarkTheme),
      /** For a glyph that shows where the user is: the accent, if it can be seen on a page. */
      tint: isSeenOn(isDarkMode, accent) ? accent : colors.text,
    },
  };
}

const ThemeContext = createContext(buildTheme());

export function ThemeProvider({ theme, children }: { theme: Theme; children: ReactNode }) {
  return <ThemeContext value={theme}>{children}</ThemeContext>;
}

export const useTheme = () => use(ThemeContext);

type Styles<T> = { [K in keyof T]: ViewStyle | TextStyle | ImageStyle };

/**
 * Styles at the foot of a component's file: `const useStyles = themed((theme) => ({ … }))`. Computed once per theme.
 */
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
