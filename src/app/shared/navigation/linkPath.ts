import { settings } from '@/platform/settings';

/** Where in the app a link leads: "feed/12" of "pelidor://feed/12". Nothing, if it is none of this app. */
export const linkPath = (link: string): string | undefined => link.split(`${settings.deeplinkScheme}://`)[1];

/** What follows the name in a link: the token of "pelidor://reset-password/token". It may be empty. */
export const linkToken = (link: string, name: 'reset-password' | 'ssoLogin'): string | undefined =>
  linkPath(link)?.split(`${name}/`)[1];
