import { version } from '../../../package.json';

/** The browser plays Android, or iOS when the app was opened with `?phone=ios`. */
export const phone: 'ios' | 'android' =
  new URLSearchParams(globalThis.location?.search).get('phone') === 'ios' ? 'ios' : 'android';

export const appVersion = version;
