import { settings } from './settings';

/** In a browser, an address below the app's own plays the link: /reset-password/… A reload has none. */
export async function initialLink() {
  const { pathname, search } = globalThis.location;
  if (pathname === '/') return null;
  globalThis.history.replaceState(null, '', `/${search}`);
  return `${settings.deeplinkScheme}://${pathname.slice(1)}`;
}
