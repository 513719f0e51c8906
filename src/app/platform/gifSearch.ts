import axios from 'axios';

import { settings } from './settings';

export type Gif = {
  id: string;
  title: string;
  /** The GIF itself, and a small one for lists. */
  url: string;
  preview: string;
  /** Width divided by height. */
  proportions: number;
};

type Picture = { url: string; width: string; height: string };
type Found = { id: string; title: string; images: { original: Picture; fixed_width: Picture } };

export const GIF_PAGE = 24;

/** GIFs for these words or, without any, the popular ones. `offset`: how many to skip. */
export async function searchGifs(words: string, offset = 0): Promise<Gif[]> {
  const { url, key } = settings.gifs;
  const what = words.trim();
  const params = { api_key: key, limit: GIF_PAGE, offset, rating: 'pg-13', ...(what && { q: what }) };
  const path = `v1/gifs/${what ? 'search' : 'trending'}`;
  // Not `fetch`: iPhones would wait for ever for the rest of an answer that has broken off.
  const answer = await axios.get<{ data: Found[] }>(`${url}${path}`, { params, timeout: 30_000 });
  return answer.data.data.map(({ id, title, images: { original, fixed_width: small } }) => ({
    id,
    title,
    url: original.url,
    preview: small.url,
    proportions: Number(small.width) / Number(small.height) || 1,
  }));
}
