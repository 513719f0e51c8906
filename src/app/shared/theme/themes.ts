const severity = ['#979797', '#3DD6A1', '#B0E4D2', '#D6E095', '#FFE091', '#FFCA63', '#F67361', '#FF3737'];

const fontSizes = {
  /** Largest first. */
  headerFontSizes: ['24pt', '20pt', '18pt', '16pt'],
  /** Smallest first. */
  textFontSizes: ['10pt', '12pt', '14pt', '16pt'],
};

export const lightTheme = {
  colors: {
    // Surfaces
    /** A screen. */
    page: 'white',
    /** A screen whose content lies on cards. */
    ground: '#f5f5f5',
    /** Raised: cards, sheets, menus. */
    card: 'white',
    /** A flat area on a page. */
    panel: '#f5f5f5',
    /** Tracks, round buttons and the edges of small boxes. */
    control: '#e4e7e7',
    /** The head of a session, under white text. */
    bar: '#34495E',
    /** A search field. */
    field: '#E8E8E8',
    /** What lies under the finger, over any other surface. */
    pressed: 'rgba(0, 0, 0, 0.06)',

    // Texts and glyphs; `text` is the ordinary one
    /** Second in rank. */
    quiet: '#686868',
    /** Placeholders and arrows: what invites. */
    hint: '#979797',
    /** What can't be chosen. */
    faint: 'rgba(68, 68, 68, 0.35)',
    /** The current choice, and the ring around what has the keyboard's focus. */
    chosen: '#0dcc8a',

    /** 0 the screen, 1 cards and sheets, the others fills of inputs, separators and panels. */
    background: ['white', 'white', 'white', '#f7f7f7', '#f5f5f5', '#f1f1f1', 'white'] as const,
    border: '#e4e7e7',
    boxShadow: '0 2px 4px 0 rgba(0, 0, 0, 0.1)',
    buttonBorder: ['#979797', '#ACACAC'] as const,
    darkBlue: '#1c212f',
    focus: ['#0dcc8a', '#ff6600'] as const,
    gradient: 'linear-gradient(-20deg, #fc6076 0%, #ff9a44 100%)',
    gradientOverlay: 'linear-gradient(-20deg, rgba(252, 96, 118, 0.5) 0%, rgba(255, 154, 68, .5) 100%)',
    green: '#0dcc8a',
    iconBorder: '#444444',
    lightBlue: '#3fbfe1',
    lightText: ['#979797', '#686868', 'rgba(68, 68, 68, 0.35)', '#9E9E9E'] as const,
    mediumBlue: '#34495E',
    link: '#5F8BDC',
    noBorderColor: '#979797',
    noBorderForm: 'hsl(0,0%,80%)',
    orange: '#ff6600',
    overflowGradient: 'linear-gradient(to right,rgba(255,255,255,0),rgba(255,255,255,1))',
    overlay: 'rgba(216, 216, 216, 0.5)',
    red: '#ff0024',
    text: '#444444',
    yellow: '#FFCB47',
    /** By level: 0 neutral, 1 to 7 from green to red. */
    severity,
    disabled: '#BDBDBD',
    shadowColorOuter: '#E5E5E5',
    shadowColorMiddle: '#DBDBDB',
    violetGradient: ['#89216B', '#DA4453'] as const,
  },
  ...fontSizes,
};

type Widened<T> = T extends string
  ? string
  : T extends readonly unknown[]
    ? { readonly [K in keyof T]: Widened<T[K]> }
    : { [K in keyof T]: Widened<T[K]> };
type LightScheme = Widened<typeof lightTheme>;
/** The dark scheme has no `mediumBlue` and no `link`. */
export type ThemeScheme = Omit<LightScheme, 'colors'> & {
  colors: Omit<LightScheme['colors'], 'mediumBlue' | 'link'> & { mediumBlue?: string; link?: string };
};

export const darkTheme: ThemeScheme = {
  colors: {
    page: '#000000',
    ground: '#111111',
    card: '#1e1e1e',
    panel: '#1e1e1e',
    control: 'rgb(65, 65, 65)',
    bar: 'rgb(65, 65, 65)',
    field: 'rgb(95, 95, 95)',
    pressed: 'rgba(255, 255, 255, 0.1)',
    quiet: 'rgba(255, 255, 255, 0.75)',
    hint: 'rgba(255, 255, 255, 0.6)',
    faint: 'rgba(255, 255, 255, 0.35)',
    chosen: '#0ab3cd',
    background: [
      '#000000',
      '#1e1e1e',
      'rgb(95, 95, 95)',
      '#090909',
      '#111111',
      'rgba(0, 0, 0, 0.87)',
      'rgb(65, 65, 65)',
    ],
    border: 'rgb(100, 100, 100)',
    boxShadow: lightTheme.colors.boxShadow,
    buttonBorder: ['rgb(65, 65, 65)', 'rgb(65, 65, 65)'],
    darkBlue: '#1c212f',
    focus: ['#0ab3cd', '#ff6600'],
    gradient: lightTheme.colors.gradient,
    gradientOverlay: lightTheme.colors.gradientOverlay,
    green: '#0dcc8a',
    iconBorder: 'rgb(65, 65, 65)',
    lightBlue: '#3fbfe1',
    lightText: [
      'rgba(255, 255, 255, 0.75)',
      'rgba(255, 255, 255, 0.65)',
      'rgba(255, 255, 255, 0.35)',
      'rgba(255, 255, 255, 0.65)',
    ],
    noBorderColor: 'rgb(58, 58, 58)',
    noBorderForm: 'rgb(95, 95, 95)',
    orange: '#ff6600',
    overflowGradient: 'linear-gradient(to right,rgba(36,36,36,0),rgba(36,36,36,1))',
    overlay: 'rgba(30,30,30,0.7)',
    red: '#ff0024',
    text: 'rgba(255, 255, 255, 0.90)',
    yellow: '#FFCB47',
    severity,
    disabled: '#BDBDBD',
    shadowColorOuter: '#3C3C3C',
    shadowColorMiddle: '#2E2E2E',
    violetGradient: ['#89216B', '#DA4453'],
  },
  ...fontSizes,
};
