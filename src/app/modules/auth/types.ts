import { id, maybe, needed, number, record, type TypeOf, text, textOrNumber } from '@/platform/schema';

/** The answer of /oauth/token. */
export const TokenResponse = record({
  access_token: needed(text),
  refresh_token: maybe(text), // missing: the one before stays valid
  expires_in: number, // seconds
  v2_token: text,
});
export interface TokenResponse extends TypeOf<typeof TokenResponse> {}

/** The same after a registration, and a new password. */
export const TokenSet = record({
  accessToken: needed(text),
  refreshToken: maybe(text),
  expires_in: number,
  v2_token: text,
});
export interface TokenSet extends TypeOf<typeof TokenSet> {}

export type OAuthRefusal = { error: string; error_description: string };

/** The provider by which an address signs in, if it has one. */
export const SsoLookup = record({ ssoId: maybe(textOrNumber), loginName: maybe(text) });
export interface SsoLookup extends TypeOf<typeof SsoLookup> {}

export const EasyJoin = record({
  easyJoinId: id,
  accountName: text,
  accountLogoUrl: text,
  accountPrimaryColor: text,
  description: text,
});
export interface EasyJoin extends TypeOf<typeof EasyJoin> {}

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
  organizationSsoId: string | number | null; // from CurrentUser, only by single sign-on
  googleToken?: string; // sent whenever a Google identity is held, whatever the method
  appleCode: string; // "" unless APPLE
  client_id: string;
  client_secret: string;
};

export const UserAccount = record({ id, name: text, logo: text, primaryColor: text });
export interface UserAccount extends TypeOf<typeof UserAccount> {}
