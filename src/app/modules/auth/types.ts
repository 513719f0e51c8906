import type { DeviceConnection } from '@/modules/wearables/types';
import type { Colour, Day, Flag } from '@/shared/types';

export type TokenResponse = { access_token: string; refresh_token: string; expires_in: number; v2_token: string }; // /oauth/token

export type TokenSet = { accessToken: string; refreshToken: string; expires_in: number; v2_token: string }; // register, reset-password

export type OAuthRefusal = { error: string; error_description: string };

export type SsoLookup = { ssoId: string | number; loginName: string } | Record<string, never>;

export type EasyJoin = {
  easyJoinId: number;
  accountName: string;
  accountLogoUrl: string;
  accountPrimaryColor: Colour;
  description: string;
};

export type RegistrationRequest = {
  // always all fields but googleToken
  firstName: string;
  lastName: string;
  emailAddress: string;
  password: string;
  confirmPassword: '';
  countryCode: string; // "US" at first; "Country" when the placeholder is chosen
  mobileNumber: 0 | string; // number 0 until typed
  gender: 0 | 1 | 2 | 3 | ''; // "" when the placeholder is chosen
  birth: '';
  gradYear: 0;
  resellerSlug: '';
  acceptAgreement: boolean; // true whenever it is sent
  authenticationMethod: 'PASSWORD' | 'GOOGLE' | 'APPLE' | 'SSO';
  registrationType: 'COMPLETE_REGISTRATION' | 'EXISTING_ORGANIZATION';
  accountCode: number;
  userId: number; // 0 unless completing
  easyJoinId: number; // 0 unless by easy-join code
  organizationSsoId: number | null; // from CurrentUser, only by single sign-on
  googleToken?: string; // sent whenever a Google identity is held, whatever the method
  appleCode: string; // "" unless APPLE
  client_id: string;
  client_secret: string;
};

export type CurrentUser = {
  // GET /me, and the answer of PUT /me and POST /me/profileimage
  id: number;
  first: string;
  last: string;
  email: string;
  pic: string; // holds "/pic/default.png": no picture, initials are drawn
  userPic?: string; // same address as pic
  phone: string; // "0": none
  phoneCountryCode: string; // "CA", "" or "Country"
  birth: Day | '';
  gender: 0 | 1 | 2 | 3 | null; // 0 none, 1 male, 2 female, 3 undefined
  userTimeZone: string; // IANA name; "": userSettings.timeZone counts
  accountCode: number; // equals UserAccount.id of the current organisation
  organizationName: string;
  organizationAccessLevel: number; // never null
  admin: 0 | 1; // 0 athlete, 1 coach
  isAdmin?: Flag; // admin === 1
  fullUserAccess: Flag; // coach who may write to "All Athletes", "All Coaches", "All Users"
  isRegistered: boolean; // false: the client opens the registration form
  ssoName?: string; // name of the single-sign-on provider
  organizationSsoId: number | null;
  allowDayBasedProgramRestarts: Flag; // offers "Reset Program"
  deviceConnections: DeviceConnection[];
  sessionId: string;
  sessionKey: string; // must be texts: written to secure storage before the user is accepted
  userSkin: UserSkin;
  userSettings: UserSettings;
  userOrgKelvraSettings: { heatMapTagsEnabled: Flag }; // region and status in the body-map form
};

export type UserSkin = {
  accent: Colour;
  primary: Colour;
  secondary: Colour;
  accentDarkTheme: Flag;
  darkTheme: Flag;
  secondaryDarkTheme: Flag; // accent, primary, secondary are dark
  darknessMode: Flag; // dark mode of this user
  customAppIcon?: string; // name of the organisation's app icon; "" or absent: none
  logo: string;
  gradientColors: Colour[];
};

export type UserSettings = {
  timeZone: string; // IANA name, never ""
  feed: Flag;
  leaderboard: Flag;
  messaging: Flag; // organisation's switches: they choose the tabs
  athleteMaxes: Flag; // athletes may add and change maxes
  weight: 'kgs' | 'lbs';
  shareWearableData: 0 | 1; // a NUMBER: the client reads only 0 as off
  workoutScreenAlwaysOn: Flag;
  coachEmails: Flag;
  feedPrPosts: Flag;
  textMessages: Flag;
  workoutEmails: Flag;
  google: Flag;
  appleAuthEnabled: Flag; // linked accounts
  notificationSettings?: Record<string, boolean>; // by notificationShortName
};

export type UserAccount = { id: number; name: string; logo: string; primaryColor: Colour };
