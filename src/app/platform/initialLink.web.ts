import { settings } from './settings';

/** An address below the app's own plays the link: /reset-password/… It is gone then, so that a reload has none. */
export async function initialLink() {
  const { pathname, search } = globalThis.location;
  if (pathname === '/') return null;
  globalThis.history.replaceState(null, '', `/${search}`);
  return `${settings.deeplinkScheme}://${pathname.slice(1)}`;
}
