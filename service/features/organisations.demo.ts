/*
 * Builds the two demo organisations, anew on each call so that changes to one set don't reach
 * another. Other demo data refers to them by accountCode: conversations and notifications belong
 * to 500 unless they say otherwise, and one notification belongs to 700.
 */
import type { Organisation } from '../people';

/**
 * The first has its features switched on, the second has them off. Only the first holds easyJoin
 * and signOn, so code that reads these must allow for their absence.
 */
export const demoOrganisations = (): Organisation[] => [
  {
    accountCode: 500,
    name: 'Tarnwick Athletics',
    accessLevel: 2,
    skin: {
      primary: '#14324F',
      accent: '#D9480F',
      secondary: '#1F6F8B',
      darkTheme: true,
      accentDarkTheme: true,
      secondaryDarkTheme: true,
      gradientColors: ['#D9480F', '#F4A340'],
      logo: '/files/logos/tarnwick.svg',
      customAppIcon: '',
    },
    settings: { timeZone: 'America/Chicago', feed: true, leaderboard: true, messaging: true, athleteMaxes: true },
    easyJoin: {
      easyJoinId: 31,
      code: 'TARN2024',
      password: 'join500',
      description: 'Track and field for everybody, from the first start to the national final.',
    },
    signOn: { id: 4, ssoId: 'tarnwick', loginName: 'Tarnwick ID' },
  },
  {
    accountCode: 700,
    name: 'Ostmere Club',
    accessLevel: 1,
    skin: {
      primary: '#F2C14E',
      accent: '#2E7D5B',
      secondary: '#24523F',
      darkTheme: false,
      accentDarkTheme: true,
      secondaryDarkTheme: true,
      gradientColors: ['#2E7D5B', '#B5CC5A'],
      logo: '/files/logos/ostmere.svg',
      customAppIcon: '',
    },
    settings: { timeZone: 'Europe/London', feed: false, leaderboard: false, messaging: false, athleteMaxes: false },
  },
];
