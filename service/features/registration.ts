import type { EasyJoin, RegistrationRequest } from '@/modules/auth/types';

import { expectBody, number, oneOf, optional, text } from '../body';
import type { Data } from '../data';
import { findByEmail, type Membership, newPerson } from '../people';
import { refuse } from '../refusal';
import { publicRoute } from '../router';

const sameText = (a: string, b: string | null) => a.toLowerCase() === b?.toLowerCase();

export const registration = [
  publicRoute('GET', '/easy-joins', ({ query, data }) =>
    data.organisations.flatMap(({ name, skin, easyJoin }): EasyJoin[] => {
      if (!easyJoin || !sameText(easyJoin.code, query.get('easyJoinCode'))) return [];
      if (!sameText(easyJoin.password, query.get('easyJoinPassword'))) return [];
      const { easyJoinId, description } = easyJoin;
      return [
        { easyJoinId, accountName: name, accountLogoUrl: skin.logo, accountPrimaryColor: skin.primary, description },
      ];
    }),
  ),

  publicRoute('POST', '/register', ({ body, data }) => {
    const request = expectBody<RegistrationRequest>(body, {
      firstName: text,
      lastName: text,
      emailAddress: text,
      password: text,
      confirmPassword: oneOf(''),
      countryCode: text,
      mobileNumber: (value): value is 0 | string => value === 0 || text(value),
      gender: oneOf(0, 1, 2, 3, ''),
      birth: oneOf(''),
      gradYear: oneOf(0),
      resellerSlug: oneOf(''),
      acceptAgreement: oneOf(true),
      authenticationMethod: oneOf('PASSWORD', 'GOOGLE', 'APPLE', 'SSO'),
      registrationType: oneOf('COMPLETE_REGISTRATION', 'EXISTING_ORGANIZATION'),
      accountCode: number,
      userId: number,
      easyJoinId: number,
      organizationSsoId: (value): value is number | null => value === null || number(value),
      googleToken: optional(text),
      appleCode: text,
      client_id: text,
      client_secret: text,
    });
    const details = {
      first: request.firstName.trim(),
      last: request.lastName.trim(),
      email: request.emailAddress.trim(),
      phone: String(request.mobileNumber || 0),
      phoneCountryCode: request.countryCode,
      gender: request.gender || null,
      ...(request.password && { password: request.password }),
      ...(request.googleToken && { google: request.googleToken }),
      ...(request.appleCode && { apple: request.appleCode }),
    };
    if (!details.first || !details.last) refuse(400, 'Please enter your first and last name.');
    if (!details.email) refuse(400, 'Please enter your email address.');
    if (!details.password && request.authenticationMethod === 'PASSWORD') refuse(400, 'Please enter a password.');

    const person =
      request.registrationType === 'COMPLETE_REGISTRATION'
        ? waitingPerson(request, data)
        : joiningPerson(request, data);
    const owner = findByEmail(data.people, details.email);
    if (owner && owner !== person) refuse(400, 'This email address is already in use.');

    Object.assign(person, details);
    for (const membership of person.memberships) membership.isRegistered = true;
    if (!data.people.includes(person)) data.people.push(person);
    return { data: data.tokens.issueSet(person.id) };
  }),
];

function waitingPerson({ accountCode, userId }: RegistrationRequest, { people }: Data) {
  const isWaiting = (membership: Membership) => membership.accountCode === accountCode && !membership.isRegistered;
  const person = people.find(({ id, memberships }) => id === userId && memberships.some(isWaiting));
  return person ?? refuse(400, 'This registration is already complete.');
}

function joiningPerson({ easyJoinId }: RegistrationRequest, { organisations, people }: Data) {
  const organisation = organisations.find(({ easyJoin }) => easyJoin?.easyJoinId === easyJoinId);
  if (!organisation) return refuse(400, 'Please join with the code of your organization.');
  const id = Math.max(...people.map((person) => person.id)) + 1;
  return newPerson({ id, accountCode: organisation.accountCode });
}
