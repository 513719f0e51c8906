import { settings } from './settings';

export type Gif = {
  id: string;
  title: string;
  /** The GIF itself, and a small one for lists. */
  url: string;
  preview: string;
  /** Width by height. */
  proportions: number;
};

type Picture = { url: string; width: string; height: string };
type Found = { id: string; title: string; images: { original: Picture; fixed_width: Picture } };

export const GIF_PAGE = 24;
const PATIENCE = 30_000;

/** What fits the words; without any, what is popular now. `offset` counts those that came before. */
export async function searchGifs(words: string, offset = 0): Promise<Gif[]> {
  const { url, key } = settings.gifs;
  const query = { api_key: key, limit: String(GIF_PAGE), offset: String(offset), rating: 'pg-13' };
  const what = words.trim();
  const params = new URLSearchParams(what ? { ...query, q: what } : query);
  // On a dead network Android would wait for ever.
  const signal = AbortSignal.timeout(PATIENCE);
  const response = await fetch(`${url}v1/gifs/${what ? 'search' : 'trending'}?${params}`, { signal });
  if (!response.ok) throw new Error(`The search for GIFs answered ${response.status}`);
  const { data } = (await response.json()) as { data: Found[] };
  return data.map(({ id, title, images: { original, fixed_width: small } }) => ({
    id,
    title,
    url: original.url,
    preview: small.url,
    proportions: Number(small.width) / Number(small.height) || 1,
  }));
}
