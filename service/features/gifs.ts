/*
 * Builds a fixed list of GIFs once, at loading, and answers both routes with a slice of it, the
 * trending one being a search for nothing.
 */
import { publicRoute } from '../router';

/**
 * The key is the id as well as the file's name under `/files/gifs`; the title holds the words a
 * search can find.
 */
const titles: Record<string, string> = {
  champion: 'Champion trophy win',
  done: 'Done check finished',
  eat: 'Refuel eat food',
  'leg-day': 'Leg day squat lift',
  'love-it': 'Love it heart',
  'on-target': 'On target goal',
  record: 'New PR record ribbon',
  rest: 'Rest up coffee break',
  run: 'Heart rate run cardio',
  strong: 'Strong muscle biceps',
  time: "It's time clock",
  'well-done': 'Well done fist bump',
};

const found = Object.entries(titles).map(([name, title]) => {
  const picture = { url: `/files/gifs/${name}.gif`, width: '200', height: '150' };
  return { id: name, title, images: { original: picture, fixed_width: picture } };
});

const page = (query: URLSearchParams, words = '') => {
  const offset = Number(query.get('offset') ?? 0);
  // The words must appear together: "fist bump" finds `well-done`, "bump fist" finds nothing.
  const fitting = found.filter(({ title }) => title.toLowerCase().includes(words.toLowerCase()));
  return { data: fitting.slice(offset, offset + Number(query.get('limit') ?? 25)) };
};

/** Stands in for the search for GIFs, an outside service, and answers in its form. */
export const gifs = [
  publicRoute('GET', '/v1/gifs/trending', ({ query }) => page(query)),
  publicRoute('GET', '/v1/gifs/search', ({ query }) => page(query, query.get('q') ?? '')),
];
