import { expectBody, filledText, flag, oneOf, optional, record, text } from '../body';
import { currentUser, findByEmail, type Person } from '../people';
import { refuse } from '../refusal';
import { publicRoute, route } from '../router';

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

/** Absent members stay as they are. */
function assignGiven<T extends object>(target: T, changes: Partial<T>) {
  Object.assign(target, Object.fromEntries(Object.entries(changes).filter(([, value]) => value !== undefined)));
}
