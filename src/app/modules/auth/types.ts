import type { Colour } from '@/shared/types';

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
  organizationSsoId: string | number | null; // from CurrentUser, only by single sign-on
  googleToken?: string; // sent whenever a Google identity is held, whatever the method
  appleCode: string; // "" unless APPLE
  client_id: string;
  client_secret: string;
};

export type UserAccount = { id: number; name: string; logo: string; primaryColor: Colour };
