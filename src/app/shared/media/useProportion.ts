import { useState } from 'react';

type Size = { width: number; height: number };

/**
 * By address. Records don't say how large a picture is: once it has loaded, its place has the right size from the
 * start.
 */
const known = new Map<string, number>();

/** Width divided by height, `expected` until the picture has loaded. */
export function useProportion(url: string, expected: number) {
  const [seen, setSeen] = useState<Record<string, number>>({});
  const learn = ({ width, height }: Size) => {
    if (!width || !height) return;
    known.set(url, width / height);
    setSeen({ [url]: width / height });
  };
  return { proportion: seen[url] ?? known.get(url) ?? expected, learn };
}
