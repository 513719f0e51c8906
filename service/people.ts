import type { EasyJoin } from '@/modules/auth/types';

import type { CurrentUser, UserSettings, UserSkin } from '../src/app/shared/types';

type OrganisationSettings = Pick<UserSettings, 'timeZone' | 'feed' | 'leaderboard' | 'messaging' | 'athleteMaxes'>;

export type Organisation = {
  accountCode: number;
  name: string;
  accessLevel: number;
  skin: Omit<UserSkin, 'darknessMode'>;
  settings: OrganisationSettings;
  easyJoin?: Pick<EasyJoin, 'easyJoinId' | 'description'> & { code: string; password: string };
  signOn?: { id: number; ssoId: string; loginName: string };
};

/** What a user may do in one organisation. */
export type Membership = Pick<
  CurrentUser,
  'accountCode' | 'admin' | 'isRegistered' | 'fullUserAccess' | 'allowDayBasedProgramRestarts'
>;

export type Person = Pick<
  CurrentUser,
  | 'id'
  | 'first'
  | 'last'
  | 'email'
  | 'pic'
  | 'phone'
  | 'phoneCountryCode'
  | 'birth'
  | 'gender'
  | 'userTimeZone'
  | 'deviceConnections'
> & {
  password: string;
  /** The current organisation. */
  accountCode: number;
  memberships: Membership[];
  darknessMode: boolean;
  settings: Omit<UserSettings, keyof OrganisationSettings | 'google' | 'appleAuthEnabled'>;
  /** The linked accounts, as the tokens that sign in with them: "google:ann.lee@example.test". */
  google?: string;
  apple?: string;
  hasSignOn: boolean;
  /** His reports of pain say where on a body part, and how it is treated. */
  heatMapTagsEnabled: boolean;
};

export const memberOf = (accountCode: number, rights: Partial<Membership> = {}): Membership => ({
  accountCode,
  admin: 0,
  isRegistered: true,
  fullUserAccess: false,
  allowDayBasedProgramRestarts: false,
  ...rights,
});

type Given = Pick<Person, 'id' | 'accountCode'> &
  Partial<Omit<Person, 'settings'>> & { settings?: Partial<Person['settings']> };

export const newPerson = ({ settings, ...given }: Given): Person => ({
  first: '',
  last: '',
  email: '',
  password: '',
  pic: '/files/pic/default.png',
  phone: '0',
  phoneCountryCode: 'US',
  birth: '',
  gender: null,
  userTimeZone: '',
  deviceConnections: [],
  memberships: [memberOf(given.accountCode)],
  darknessMode: false,
  hasSignOn: false,
  heatMapTagsEnabled: true,
  ...given,
  settings: {
    weight: 'lbs',
    shareWearableData: 0,
    workoutScreenAlwaysOn: false,
    coachEmails: true,
    feedPrPosts: true,
    textMessages: false,
    workoutEmails: true,
    ...settings,
  },
});

export const membershipIn = (accountCode: number, { memberships }: Person) =>
  memberships.find((membership) => membership.accountCode === accountCode);

export const findByEmail = (people: Person[], email: string) =>
  people.find((person) => person.email.toLowerCase() === email.trim().toLowerCase());

export function currentUser(person: Person, organisations: Organisation[]): CurrentUser {
  const { password, memberships, settings, darknessMode, google, apple, hasSignOn, heatMapTagsEnabled, ...personal } =
    person;
  const organisation = organisations.find(({ accountCode }) => accountCode === person.accountCode);
  const membership = membershipIn(person.accountCode, person);
  if (!organisation || !membership) throw new Error(`User ${person.id} has no organisation`);
  const signOn = hasSignOn ? organisation.signOn : undefined;
  return {
    ...personal,
    ...membership,
    userPic: person.pic,
    organizationName: organisation.name,
    organizationAccessLevel: organisation.accessLevel,
    isAdmin: membership.admin === 1,
    ssoName: signOn?.loginName ?? '',
    organizationSsoId: signOn?.id ?? null,
    sessionId: `session-${person.id}`,
    sessionKey: `key-${person.id}`,
    userSkin: { ...organisation.skin, darknessMode },
    userSettings: { ...organisation.settings, ...settings, google: Boolean(google), appleAuthEnabled: Boolean(apple) },
    userOrgKelvraSettings: { heatMapTagsEnabled },
  };
}
