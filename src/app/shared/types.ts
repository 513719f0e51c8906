/** Forms that the records of several features share. */

import {
  either,
  flag,
  id,
  idOrZero,
  list,
  maybe,
  needed,
  number,
  oneOf,
  orNull,
  record,
  type Schema,
  type TypeOf,
  text,
  textOrNumber,
} from '@/platform/schema';

import { readDay } from './time/dates';

export type Day = string; // "YYYY-MM-DD", a calendar day

/** "" if none can be read. */
export const day: Schema<Day> = {
  read: (sent) => (typeof sent === 'string' && readDay(sent)) || '',
  empty: () => '',
};

export type GmtText = string; // "October 15, 2021 3:41:16 PM", GMT

export type GmtMinuteText = string; // "March 14th, 2024, 7:05 pm", GMT

export type Unix = number; // whole seconds

export type Shown = string; // text ready to show, never parsed

export type Colour = string; // "#0DCC8A"

/** The answer to a change of several things, by their ids. */
export type BatchResult<T = number> = { successful: T[]; errors: { message: string }[] };

const medium = {
  type: oneOf('IMAGE', 'VIDEO', 'EXTERNAL_URL', 'EMBED_LINK'), // EXTERNAL_URL: outside address, such as a GIF
  mediaUrl: text,
  mediaKey: text, // ends in "gif" (lower case): animated, drawn in place
  thumbnailUrl: orNull(text), // poster of a video
  thumbnailKey: orNull(text), // set: previews show thumbnailUrl instead of mediaUrl
  title: text, // caption, may be ""
};
/** A medium that is only shown. */
export const ShownMedium = record(medium);
export interface ShownMedium extends TypeOf<typeof ShownMedium> {}
/** A medium that is sent back by its id. */
export const MediaItem = record({ id, ...medium });
export interface MediaItem extends TypeOf<typeof MediaItem> {}

const user = record({
  id,
  first: text,
  last: text,
  name: maybe(text), // when sent, shown and searched instead of first and last
  pic: text,
  gradientColors: list(text),
});
/** Every row of a list of users. */
export const UserSummary: typeof user = { ...user, read: (sent) => user.read(withNames(sent as Partial<UserSummary>)) };
export interface UserSummary extends TypeOf<typeof UserSummary> {}

/** Some users come with their whole name alone. */
function withNames(sent: Partial<UserSummary>) {
  if (sent.first || sent.last || !sent.name) return sent;
  const [first, ...others] = String(sent.name).split(' ');
  return { ...sent, first, last: others.join(' ') };
}

/** A user flattened into a record of his: `record({ ...flatUser, … })`. */
export const flatUser = {
  userId: idOrZero,
  userName: text, // "First Last"
  userFirstName: text,
  userLastName: text,
  userPic: text,
  userGradientColors: list(text), // colours
};
const FlatUser = record(flatUser);
export interface FlatUser extends TypeOf<typeof FlatUser> {}

export const AccountGroup = record({ id, name: text });
export interface AccountGroup extends TypeOf<typeof AccountGroup> {}
export const AccountCalendar = AccountGroup;
export type AccountCalendar = AccountGroup;

export type SupportRequest = { subject: string; body: string; page: string };

export const UserSkin = record({
  accent: text,
  primary: text,
  secondary: text,
  accentDarkTheme: maybe(flag),
  darkTheme: maybe(flag),
  secondaryDarkTheme: maybe(flag), // accent, primary, secondary are dark; missing: their colours tell
  darknessMode: flag, // dark mode of this user
  customAppIcon: maybe(text), // name of the organisation's app icon; "" or absent: none
  logo: text,
  gradientColors: list(text),
});
export interface UserSkin extends TypeOf<typeof UserSkin> {}

export const UserSettings = record({
  timeZone: text, // IANA name
  feed: flag,
  leaderboard: flag,
  messaging: flag, // organisation's switches: they choose the tabs
  athleteMaxes: flag, // athletes may add and change maxes
  weight: oneOf('lbs', 'kgs'),
  shareWearableData: oneOf(1, 0), // only 0 is off
  workoutScreenAlwaysOn: flag,
  coachEmails: flag,
  feedPrPosts: flag,
  textMessages: flag,
  workoutEmails: flag,
  google: flag,
  appleAuthEnabled: flag, // linked accounts
});
export type UserSettings = TypeOf<typeof UserSettings> & {
  notificationSettings?: Record<string, boolean>; // by notificationShortName
};

export const DeviceConnection = record({
  id,
  deviceId: text,
  connectionType: number, // 0: the phone's own health service
  lastSync: orNull(number), // null until something has been sent
});
export interface DeviceConnection extends TypeOf<typeof DeviceConnection> {}

/** Every number above 0 is a coach's. */
const coachFlag: Schema<0 | 1> = { read: (sent) => (Number(sent) > 0 ? 1 : 0), empty: () => 0 };

/** GET /me, and the answer of PUT /me and POST /me/profileimage. */
export const CurrentUser = record({
  id: needed(number), // never has letters, as the next
  accountCode: needed(number), // equals UserAccount.id of the current organisation
  isRegistered: needed(flag), // false: the client opens the registration form
  first: text,
  last: text,
  email: text,
  pic: text, // holds "/pic/default.png": no picture, initials are drawn
  userPic: maybe(text), // same address as pic
  phone: text, // "0": none
  phoneCountryCode: text, // "CA", "" or "Country"
  birth: text, // a day, or ""
  gender: orNull(oneOf(0, 1, 2, 3)), // 0 none, 1 male, 2 female, 3 undefined
  userTimeZone: text, // IANA name; "": userSettings.timeZone counts
  organizationName: text,
  organizationAccessLevel: maybe(textOrNumber),
  admin: coachFlag, // 0 athlete, 1 coach
  isAdmin: flag, // admin === 1
  fullUserAccess: flag, // coach who may write to "All Athletes", "All Coaches", "All Users"
  ssoName: maybe(text), // name of the single-sign-on provider
  organizationSsoId: orNull(textOrNumber),
  allowDayBasedProgramRestarts: flag, // offers "Reset Program"
  deviceConnections: list(DeviceConnection),
  sessionId: text,
  sessionKey: text, // written to secure storage before the user is accepted
  userSkin: UserSkin,
  userSettings: UserSettings,
  userOrgKelvraSettings: record({ heatMapTagsEnabled: flag }), // region and status in the body-map form
});
export interface CurrentUser extends TypeOf<typeof CurrentUser> {}

const exerciseTypes = ['L', 'R', 'C', 'H'] as const; // lifts, speed and conditioning, circuits, health
export type ExerciseType = (typeof exerciseTypes)[number];

const exercise = {
  name: text,
  type: maybe(oneOf(...exerciseTypes)), // of another one no list shows it
  videoUrl: maybe(text), // address for a web view
  description: maybe(text),
  media: maybe(list(ShownMedium)), // read on WorkoutItem.exercise
};
/** Rows of lists, to choose from. */
export const Exercise = record({ id, ...exercise });
export interface Exercise extends TypeOf<typeof Exercise> {}
/** Without an id it has no history. */
export const ItemExercise = record({ id: maybe(id), ...exercise });
export interface ItemExercise extends TypeOf<typeof ItemExercise> {}

/** A number, or a text that is ready to show. */
const figure = either(number, text);
/** Several days have a sum. */
const oneOrSum = either(number, either(record({ sum: figure, average: maybe(figure) }), text));
export type OneOrSum = TypeOf<typeof oneOrSum>;

/** What was done in a session, or in several days. */
export const SessionSummary = record({
  hasData: flag, // false: nothing else is read
  sessionDate: maybe(day),
  setsCompleted: maybe(oneOrSum),
  repsCompleted: maybe(oneOrSum),
  tonnage: maybe(oneOrSum),
  sessionDurationDescription: maybe(oneOrSum),
  newPRs: maybe(list(record({ exerciseId: idOrZero, exerciseName: text, maxValue: textOrNumber }))),
});
export interface SessionSummary extends TypeOf<typeof SessionSummary> {}
