import { dismissAuthSession, dismissBrowser, openAuthSessionAsync } from 'expo-web-browser';

import { addBreadcrumb } from './crashReporting';
import { settings } from './settings';

// Android reports where the session ended only if it knows an address of the app. An iPhone opens the page without the
// browser's cookies: nobody is signed in there yet. Android can't.
const open = (url: string) =>
  openAuthSessionAsync(url, `${settings.deeplinkScheme}://`, { preferEphemeralSession: true });

/** Closes whichever is open. Closing the other one fails. */
async function closeBrowsers() {
  for (const close of [dismissAuthSession, dismissBrowser]) {
    try {
      await close();
    } catch {}
  }
}

/** Opens a provider's sign-in page, and gives the address at which it ended. None if the user cancelled. */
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
