import { settings } from '@/platform/settings';

/** Where in the app a link leads: "feed/12" for "pelidor://feed/12". Undefined for other links. */
export const linkPath = (link: string): string | undefined => link.split(`${settings.deeplinkScheme}://`)[1];

/** The token in a link such as "pelidor://reset-password/token". It may be empty. */
export const linkToken = (link: string, name: 'reset-password' | 'ssoLogin'): string | undefined =>
  linkPath(link)?.split(`${name}/`)[1];
