import { settings } from './settings';
import { wait } from './wait';

/**
 * The same in a window of its own. The provider's page returns to an address of the app at which nothing runs, with the
 * token, and that is handed on as the link that a phone would get.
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
    // The provider's own address may not be read.
    return null;
  }
}
