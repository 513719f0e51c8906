import { dismissAuthSession, dismissBrowser, openAuthSessionAsync } from 'expo-web-browser';

import { addBreadcrumb } from './crashReporting';
import { settings } from './settings';

// An address of the app has to be named: without one, Android would never say where the session ended. An iPhone opens the
// page without the browser's cookies, so that it doesn't know who signed in on this phone before. Android can't.
const open = (url: string) =>
  openAuthSessionAsync(url, `${settings.deeplinkScheme}://`, { preferEphemeralSession: true });

/** Whichever is open. Closing one that isn't, or that this phone can't close, is no fault. */
async function closeBrowsers() {
  for (const close of [dismissAuthSession, dismissBrowser]) {
    try {
      await close();
    } catch {}
  }
}

/** Lets the user sign in at a provider's page, and tells the address that it ended at. Nothing, if he left it. */
export async function openSsoBrowser(url: string): Promise<string | undefined> {
  try {
    const result = await open(url).catch(async () => {
      await closeBrowsers();
      return open(url);
    });
    return result.type === 'success' ? result.url : undefined;
  } catch (error) {
    addBreadcrumb('auth', 'Single sign-on could not be opened', { reason: String(error) });
  }
}
