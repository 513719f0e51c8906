import { lightTheme } from './themes';

const { colors, headerFontSizes, textFontSizes } = lightTheme;

/** A light scheme for what does not follow dark mode: the signed-out screens, the media viewer, switch tracks. */
export const themeConstants = {
  colors: {
    background: ['white', 'white', 'white', 'rgba(68, 68, 68, 0.15)', '#f5f5f5', '#f1f1f1', '#dcdcdc'] as const,
    /** One step from the text colour, on purpose. */
    black: '#444445',
    blue: 'blue',
    border: colors.border,
    boxShadow: colors.boxShadow,
    buttonBorder: colors.buttonBorder,
    darkBlue: colors.darkBlue,
    focus: colors.focus,
    gradient: colors.gradient,
    gradientOverlay: colors.gradientOverlay,
    green: colors.green,
    iconBorder: colors.iconBorder,
    lightBlue: colors.lightBlue,
    lightText: ['#979797', '#686868', 'rgba(68, 68, 68, 0.35)'] as const,
    loginTextInputBackground: 'rgba(17,17,17,0.5)',
    noBorderColor: colors.noBorderColor,
    noBorderForm: colors.noBorderForm,
    orange: colors.orange,
    overflowGradient: colors.overflowGradient,
    overlay: colors.overlay,
    overlayBright: 'rgba(255, 255, 255, 0.5)',
    red: colors.red,
    text: colors.text,
    white: '#ffffff',
  },
  headerFontSizes,
  textFontSizes,
};
