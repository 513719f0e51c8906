import { expectBody, file, filledText, flag, oneOf, optional, record, text } from '../body';
import { currentUser, findByEmail, type Person } from '../people';
import { refuse } from '../refusal';
import { publicRoute, route } from '../router';
import { store } from './media';

type ProfileUpdate = {
  firstName?: string;
  lastName?: string;
  emailAddress?: string;
  mobileNumber?: string | null;
  countryCode?: string;
  timeZone?: string;
  gender?: Person['gender'];
  birth?: string;
  password?: string;
  userSkin?: { darknessMode: boolean };
  userSettings?: { workoutScreenAlwaysOn?: boolean; shareWearableData?: boolean };
};

/** Where push messages of one phone go. */
export type PushEndpoint = { Address?: string; OptOut?: 'NONE' | 'ALL'; [more: string]: unknown };

export const profile = [
  route('PUT', '/me', ({ user, body, data }) => {
    const update = expectBody<ProfileUpdate>(body, {
      firstName: optional(filledText),
      lastName: optional(filledText),
      emailAddress: optional(filledText),
      mobileNumber: (value): value is string | null | undefined => value === null || optional(text)(value),
      countryCode: optional(text),
      timeZone: optional(text),
      gender: optional(oneOf(0, 1, 2, 3, null)),
      birth: optional(text),
      password: optional(filledText),
      userSkin: optional(record({ darknessMode: flag })),
      userSettings: optional(record({ workoutScreenAlwaysOn: optional(flag), shareWearableData: optional(flag) })),
    });
    const owner = findByEmail(data.people, update.emailAddress ?? user.email);
    if (owner !== user && owner) refuse(400, 'This email address is already in use.');

    const { workoutScreenAlwaysOn, shareWearableData } = update.userSettings ?? {};
    assignGiven<Person>(user, {
      first: update.firstName,
      last: update.lastName,
      email: update.emailAddress,
      phone: update.mobileNumber === null ? '0' : update.mobileNumber,
      phoneCountryCode: update.countryCode,
      userTimeZone: update.timeZone,
      gender: update.gender,
      birth: update.birth,
      password: update.password,
      darknessMode: update.userSkin?.darknessMode,
    });
    assignGiven<Person['settings']>(user.settings, {
      workoutScreenAlwaysOn,
      shareWearableData: shareWearableData === undefined ? undefined : shareWearableData ? 1 : 0,
    });
    return currentUser(user, data.organisations);
  }),

  /** Every record with the user's picture follows. */
  route('POST', '/me/profileimage', ({ user, body, data }) => {
    const { image } = expectBody(body, { image: file, title: text });
    user.pic = store(data.uploads, image).mediaUrl;
    return currentUser(user, data.organisations);
  }),

  route('PUT', '/me/settings', ({ user, body, data }) => {
    const { coachEmails, feedPrPosts, textMessages, workoutEmails } = expectBody(body, {
      coachEmails: flag,
      feedPrPosts: flag,
      textMessages: flag,
      workoutEmails: flag,
    });
    Object.assign(user.settings, { coachEmails, feedPrPosts, textMessages, workoutEmails });
    return currentUser(user, data.organisations).userSettings;
  }),

  route('POST', '/me/auth/google/connect', ({ user, body }) => {
    user.google = accountOf(expectBody(body, { googleId: filledText }).googleId, 'google');
  }),
  route('POST', '/me/auth/google/disconnect', ({ user }) => {
    user.google = undefined;
  }),
  route('POST', '/me/auth/apple/connect', ({ user, body }) => {
    user.apple = accountOf(expectBody(body, { appleCode: filledText }).appleCode, 'apple');
  }),
  route('POST', '/me/auth/apple/disconnect', ({ user }) => {
    user.apple = undefined;
  }),

  route('GET', '/me/delete/check', ({ user, data }) => ({ isBeingDeleted: data.deletions.has(user.id) })),
  route('DELETE', '/me/delete', ({ user, data }) => void data.deletions.add(user.id)),
  route('POST', '/me/delete/cancel', ({ user, data }) => void data.deletions.delete(user.id)),

  route(
    'GET',
    '/me/pinpoint/endpoints/:identifier',
    ({ params, data }) => data.pushEndpoints.get(params.identifier) ?? refuse(404, 'No such endpoint'),
  ),

  // Stands in for the push provider, which the client's library writes to: {address, optOut, …}, later parts of it.
  publicRoute('PUT', '/_test/endpoints/:identifier', ({ params, body, data }) => {
    const written = Object.entries(expectBody<object>(body, {})).map(([name, value]) => [
      name.charAt(0).toUpperCase() + name.slice(1),
      value,
    ]);
    data.pushEndpoints.set(params.identifier, {
      OptOut: 'NONE',
      ...data.pushEndpoints.get(params.identifier),
      ...Object.fromEntries(written),
    });
  }),
];

/** A token of a provider: "google:ann.lee@example.test". */
const accountOf = (token: string, provider: 'google' | 'apple') =>
  token.startsWith(`${provider}:`) ? token : refuse(400, 'This account could not be linked');

/** Absent members stay as they are. */
function assignGiven<T extends object>(target: T, changes: Partial<T>) {
  Object.assign(target, Object.fromEntries(Object.entries(changes).filter(([, value]) => value !== undefined)));
}
