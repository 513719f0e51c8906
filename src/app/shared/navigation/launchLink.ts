import { initialLink } from '@/platform/initialLink';

let link: Promise<string | null> | undefined;
let isTaken = false;

/**
 * The link that launched the app. Whoever can use it takes it, and nobody else gets it then; a link that the caller
 * doesn't want stays for the next. `linkPath` and `linkToken` read it.
 */
export async function takeLaunchLink(isWanted: (link: string) => boolean = () => true): Promise<string | null> {
  link ??= initialLink();
  const found = await link;
  if (!found || isTaken || !isWanted(found)) return null;
  isTaken = true;
  return found;
}

/** When Android closes the app's window it keeps the JavaScript. The next window may be opened by another link. */
export function forgetLaunchLink() {
  link = undefined;
  isTaken = false;
}
