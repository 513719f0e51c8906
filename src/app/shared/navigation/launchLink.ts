import { initialLink } from '@/platform/initialLink';

let link: Promise<string | null> | undefined;
let isTaken = false;

/**
 * The link that launched the app. The first caller that wants it takes it, and no other gets it then. `linkPath` and
 * `linkToken` read it.
 */
export async function takeLaunchLink(isWanted: (link: string) => boolean = () => true): Promise<string | null> {
  link ??= initialLink();
  const found = await link;
  if (!found || isTaken || !isWanted(found)) return null;
  isTaken = true;
  return found;
}

/** When Android closes the app's window, the JavaScript runs on, and another link may open the next window. */
export function forgetLaunchLink() {
  link = undefined;
  isTaken = false;
}
