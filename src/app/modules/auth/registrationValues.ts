import { client } from './client';
import type { AuthState } from './reducer';
import type { RegistrationRequest } from './types';

type Ui = AuthState['ui'];
type Data = AuthState['data'];

function authenticationMethod(ui: Ui): RegistrationRequest['authenticationMethod'] {
  if (ui.isRegisteringWithGoogle) return 'GOOGLE';
  if (ui.isRegisteringWithApple) return 'APPLE';
  return ui.isRegisteringWithSSO ? 'SSO' : 'PASSWORD';
}

/** What is already known of the person. */
function identity(method: RegistrationRequest['authenticationMethod'], { currentUser, googleUser, appleUser }: Data) {
  if (method === 'GOOGLE') {
    const { email, givenName, familyName } = googleUser.user ?? {};
    return { emailAddress: email, firstName: givenName, lastName: familyName };
  }
  if (method === 'APPLE') {
    const { email, fullName } = appleUser;
    return { emailAddress: email, firstName: fullName?.givenName, lastName: fullName?.familyName };
  }
  return { emailAddress: currentUser.email, firstName: currentUser.first, lastName: currentUser.last };
}

/** The registration form's starting values, which depend on how it was opened. */
export function registrationValues({ data, ui }: AuthState): RegistrationRequest {
  const { currentUser, easyJoinData, googleUser, appleUser } = data;
  const method = authenticationMethod(ui);
  const { emailAddress, firstName, lastName } = identity(method, data);
  /** A person whom the service knows, and who only has to complete the account. */
  const known = ui.isRegisteringWithLogin || ui.isRegisteringWithSSO ? currentUser : undefined;

  return {
    firstName: firstName ?? '',
    lastName: lastName ?? '',
    emailAddress: emailAddress ?? '',
    password: '',
    confirmPassword: '',
    countryCode: 'US',
    mobileNumber: 0,
    gender: 0,
    birth: '',
    gradYear: 0,
    resellerSlug: '',
    acceptAgreement: false,
    authenticationMethod: method,
    registrationType: known ? 'COMPLETE_REGISTRATION' : 'EXISTING_ORGANIZATION',
    accountCode: known?.accountCode ?? 0,
    userId: known?.id ?? 0,
    easyJoinId: (ui.isRegisteringWithEasyJoin && easyJoinData.easyJoinId) || 0,
    organizationSsoId: (ui.isRegisteringWithSSO && currentUser.organizationSsoId) || null,
    ...(googleUser.idToken && { googleToken: googleUser.idToken }),
    appleCode: (method === 'APPLE' && appleUser.authorizationCode) || '',
    ...client,
  };
}
