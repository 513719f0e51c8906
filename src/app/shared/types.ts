/** Forms that the records of several features share. */

export type Day = string; // "YYYY-MM-DD", a calendar day

export type GmtText = string; // "October 15, 2021 3:41:16 PM", GMT

export type GmtMinuteText = string; // "March 14th, 2024, 7:05 pm", GMT

export type Unix = number; // whole seconds

export type Shown = string; // text ready to show, never parsed

export type Colour = string; // "#0DCC8A"

export type Glyph = string; // name of a glyph of the client's icon font, see "Demo data"

export type Flag = boolean | 0 | 1; // tested for truth only; the local service sends true or false

export type BatchResult<T = number> = { successful: T[]; errors: { message: string }[] };

export type MediaItem = {
  id: number;
  type: 'IMAGE' | 'VIDEO' | 'EXTERNAL_URL' | 'EMBED_LINK'; // EXTERNAL_URL: outside address, such as a GIF
  mediaUrl: string;
  mediaKey: string; // ends in "gif" (lower case): animated, drawn in place
  thumbnailUrl: string | null; // poster of a video
  thumbnailKey: string | null; // set: previews show thumbnailUrl instead of mediaUrl
  title: string; // caption, may be ""
};

export type UserSummary = {
  // every list of users
  id: number;
  first: string;
  last: string;
  name?: string; // when sent, shown and searched instead of first and last: leave it out
  pic: string;
  gradientColors: Colour[];
  admin: 0 | 1; // must be there: the journal lists only users with exactly 0 as athletes
};

export type FlatUser = {
  // a user flattened into a record of his
  userId: number;
  userName: string;
  userFirstName: string;
  userLastName: string; // userName: "First Last"
  userPic: string;
  userGradientColors: Colour[];
};

export type AccountGroup = { id: number; name: string };
export type AccountCalendar = { id: number; name: string };

export type SupportRequest = { subject: string; body: string; page: string };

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

export type DeviceConnection = {
  id: number;
  deviceId: string;
  connectionType: number; // 0: the phone's own health service
  /** Missing until something has been sent. */
  lastSync?: Unix | null;
};

export type ExerciseType = 'L' | 'R' | 'C' | 'H'; // lifts, speed and conditioning, circuits, health

export type Exercise = {
  // list rows and WorkoutItem.exercise
  id: number;
  name: string;
  type: ExerciseType;
  videoUrl?: string; // address for a web view
  description?: string;
  media?: MediaItem[]; // read on WorkoutItem.exercise
};
