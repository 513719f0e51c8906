export const lightColors = {
  // Surfaces
  page: '#ffffff',
  /** A page whose content lies on cards. */
  ground: '#f5f5f5',
  /** Raised: cards, sheets, menus. */
  card: '#ffffff',
  /** A flat area on a page. */
  panel: '#f5f5f5',
  /** Tracks, round buttons and the edges of small boxes. */
  control: '#e4e7e7',
  /** A search field, or a row that is lit up. */
  field: '#e8e8e8',
  /** The head of a session, under white text. */
  bar: '#34495e',
  /** Tints what is pressed, over any other surface. */
  pressed: 'rgba(0, 0, 0, 0.06)',
  /** Lines and the edges of inputs. */
  border: '#e4e7e7',

  // Texts and glyphs
  text: '#444444',
  /** Second in rank. */
  quiet: '#686868',
  /** Placeholders and arrows: what invites. */
  hint: '#979797',
  /** What doesn't count here, such as the days of another month. */
  faint: 'rgba(68, 68, 68, 0.35)',

  // Marks
  /** The current choice, and the ring around what has the keyboard's focus. */
  chosen: '#0dcc8a',
  /** The chosen day, and today, in a calendar. */
  day: '#09abeb',
  green: '#0dcc8a',
  yellow: '#ffcb47',
  orange: '#ff6600',
  /** Orange, dark enough for small texts: what is wrong with an entry. */
  failure: '#bf4d00',
  red: '#ff0024',
  /** Links, and what informs. */
  lightBlue: '#3fbfe1',
  darkBlue: '#1c212f',
  disabled: '#bdbdbd',
  /** Behind the user's own best, under white text. */
  ownGradient: ['#2166e5', '#8f3ad9'] as const,
  /** The man on the body map, and the line around him. */
  figure: '#cccccc',
  figureEdge: '#dfdfdf',
  violetGradient: ['#89216b', '#da4453'] as const,
  /** By level: 0 neutral, 1 to 7 from green to red. */
  severity: ['#979797', '#3dd6a1', '#b0e4d2', '#d6e095', '#ffe091', '#ffca63', '#f67361', '#ff3737'],
};

export const darkColors: typeof lightColors = {
  ...lightColors,
  page: '#000000',
  ground: '#111111',
  card: '#1e1e1e',
  panel: '#1e1e1e',
  control: '#414141',
  field: '#5f5f5f',
  bar: '#414141',
  pressed: 'rgba(255, 255, 255, 0.1)',
  border: '#646464',
  text: 'rgba(255, 255, 255, 0.9)',
  quiet: 'rgba(255, 255, 255, 0.75)',
  hint: 'rgba(255, 255, 255, 0.6)',
  faint: 'rgba(255, 255, 255, 0.35)',
  chosen: '#0ab3cd',
  failure: '#ff6600',
};
