import { initialLink } from '@/platform/initialLink';

let link: Promise<string | null> | undefined;
let isTaken = false;

/**
 * The link that launched the app, for the first who wants it: after that there is none until the app starts again.
 * One that isn't wanted stays for the next who asks. What such a link says: `linkPath`, `linkToken`.
 */
export async function takeLaunchLink(isWanted: (link: string) => boolean = () => true): Promise<string | null> {
  link ??= initialLink();
  const found = await link;
  if (!found || isTaken || !isWanted(found)) return null;
  isTaken = true;
  return found;
}
