import { unix } from '../dates';
import { memberOf, newPerson, type Person } from '../people';

const { timeZone } = Intl.DateTimeFormat().resolvedOptions();

/** Demo people live where the service runs: their today is the phone's. The client's list of zones lacks "UTC". */
export const homeTimeZone = timeZone === 'UTC' ? 'Africa/Monrovia' : timeZone;

type Given = Partial<Parameters<typeof newPerson>[0]> & Pick<Person, 'id' | 'first' | 'last'>;

const demoPerson = (given: Given) =>
  newPerson({
    email: `${given.first}.${given.last}@example.test`.toLowerCase(),
    password: 'training1',
    accountCode: 500,
    userTimeZone: homeTimeZone,
    ...given,
  });

/** Where health data come from: Ann's from the browser, Ben's from another phone than the one that he holds. */
const connected = (id: number, deviceId: string, now: Date) => [
  { id, deviceId, connectionType: 0, lastSync: unix(now) },
];

export const demoPeople = (now: Date): Person[] => [
  demoPerson({
    id: 7,
    first: 'Cole',
    last: 'Hart',
    pic: '/files/people/cole.jpg',
    gender: 1,
    birth: '1984-09-02',
    memberships: [memberOf(500, { admin: 1, fullUserAccess: true, allowDayBasedProgramRestarts: true })],
  }),
  demoPerson({
    id: 8,
    first: 'Dana',
    last: 'Moss',
    pic: '/files/people/dana.jpg',
    gender: 2,
    birth: '1991-01-23',
    memberships: [memberOf(500, { admin: 1 })],
  }),
  demoPerson({
    id: 12,
    first: 'Ann',
    last: 'Lee',
    pic: '/files/people/ann.jpg',
    gender: 2,
    birth: '1998-05-14',
    phone: '5550112',
    memberships: [memberOf(500), memberOf(700)],
    google: 'google:ann.lee@example.test',
    settings: { shareWearableData: 1 },
    deviceConnections: connected(1, 'browser', now),
  }),
  demoPerson({
    id: 13,
    first: 'Ben',
    last: 'Roy',
    pic: '/files/people/ben.jpg',
    gender: 1,
    birth: '2000-11-30',
    darknessMode: true,
    heatMapTagsEnabled: false,
    settings: { weight: 'kgs' },
    deviceConnections: connected(2, 'another phone', now),
  }),
  demoPerson({ id: 14, first: 'Cara', last: 'Finch', userTimeZone: '' }),
  demoPerson({ id: 15, first: 'Deo', last: 'Marsh', memberships: [memberOf(500, { isRegistered: false })] }),
  demoPerson({
    id: 16,
    first: 'Eva',
    last: 'Stone',
    pic: '/files/people/eva.jpg',
    gender: 2,
    birth: '1996-03-08',
    hasSignOn: true,
  }),
  ...generatedNames.map((name, index) => {
    const [first = '', last = ''] = name.split(' ');
    const id = 101 + index;
    // The first of them have a picture.
    return demoPerson({
      id,
      first,
      last,
      gender: index % 17 === 9 ? 3 : index % 2 ? 1 : 2,
      ...(index < 8 && { pic: `/files/people/${id}.jpg` }),
    });
  }),
];

// Women and men in turn; some don't say.
const generatedNames = `
Ada Bright, Amos Birch, Bea Carter, Bartholomew Featherstonehaugh-Cross, Carla Dunn, Caleb Drake, Della Ellis, Dexter Engel, Edie Frost, Emil Fox,
Faye Garner, Felix Grove, Gwen Hollis, Gus Harlow, Hana Ivers, Hugo Innes, Iris Jarvis, Ivan Joyce, Jada Keller, Jonah Kirk,
Kira Lowe, Kurt Lang, Lena Mercer, Levi Munn, Mara Nolan, Miles North, Nadia Ortega, Nico Olsen, Opal Pryce, Otis Penn,
Petra Quill, Paul Quade, Quinn Reeves, Quentin Rhodes, Rosa Sayer, Rafe Shaw, Suki Tanaka, Seth Thorne, Tess Usher, Theo Upton,
Uma Vance, Umar Voss, Vera Wells, Vince Ward, Willa Yates, Wes York, Yara Zeller, Yusuf Zane, Zoe Abbott, Zack Archer
`
  .trim()
  .split(/,\s+/);
