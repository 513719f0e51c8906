import { settings } from './settings';
import { wait } from './wait';

/**
 * The same in a window of its own. It ends at an address of the app, with the token. That is handed on as the link that
 * a phone would get.
 */
export async function openSsoBrowser(url: string): Promise<string | undefined> {
  const address = new URL(url);
  address.searchParams.set('returnTo', `${globalThis.location.origin}/favicon.ico`);
  const page = globalThis.open(address, '_blank', 'popup,width=430,height=700');
  while (page && !page.closed) {
    const token = returnedToken(page);
    if (token) {
      page.close();
      return `${settings.deeplinkScheme}://ssoLogin/${token}`;
    }
    await wait(100);
  }
}

function returnedToken(page: Window) {
  try {
    return new URLSearchParams(page.location.search).get('token');
  } catch {
    // Browsers don't tell a page another site's address.
    return null;
  }
}
