import { settings } from '@/platform/settings';
import type { ShownMedium } from '@/shared/types';

const hostOf = (address: string) => /^https?:\/\/([\w.-]+)(:\d+)?([/?#]|$)/i.exec(address)?.[1]?.toLowerCase();

const { apiUrl, website, gifs } = settings;
const known = ['giphy.com', ...[apiUrl, website, gifs.url].map((own) => hostOf(own)?.replace(/^www\./, ''))];

/**
 * The address of a photo or GIF. Of other sites only the GIF search counts: whoever posted a picture from elsewhere
 * would learn who looks at it and when, and could exchange it later.
 */
export function pictureOf({ type, mediaUrl }: Pick<ShownMedium, 'type' | 'mediaUrl'>): string | undefined {
  const host = hostOf(mediaUrl);
  return type !== 'EXTERNAL_URL' || known.some((own) => own && (host === own || host?.endsWith(`.${own}`)))
    ? mediaUrl
    : undefined;
}
