import { type RefObject, useEffect } from 'react';
import type { View } from 'react-native';

/**
 * Keys and screen readers follow the order of the page's elements, but a list appends new rows at the end, wherever
 * they show.
 */
export function useReadingOrder(row: RefObject<View | null>, index: number) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: it has another place now
  useEffect(() => sortSoon((row.current as unknown as HTMLElement).parentElement), [row, index]);
}

const unsorted = new Set<HTMLElement>();
let timer: ReturnType<typeof setTimeout>;

/** Sorts once the list rests. */
function sortSoon(rows: HTMLElement | null) {
  if (rows) unsorted.add(rows);
  clearTimeout(timer);
  timer = setTimeout(() => {
    for (const list of unsorted) sort(list);
    unsorted.clear();
  }, 100);
}

const placeOf = (row: Element) => {
  const { left, top } = (row as HTMLElement).style;
  return [Number.parseFloat(top), Number.parseFloat(left)] as const;
};

function sort(list: HTMLElement) {
  const rows = [...list.children].sort((a, b) => {
    const [[topA, leftA], [topB, leftB]] = [placeOf(a), placeOf(b)];
    return topA - topB || leftA - leftB;
  });
  // `moveBefore` keeps the focus and lets a video play on, but not every browser has it.
  const { moveBefore = list.insertBefore } = list as unknown as { moveBefore?: typeof list.insertBefore };
  const move = (row: Element | undefined, before?: Element) => row && moveBefore.call(list, row, before ?? null);
  rows.forEach((row, place) => {
    // The browser would scroll to a row with the focus: the others are moved around it.
    if (row.contains(document.activeElement)) while (list.children[place] !== row) move(list.children[place]);
    else if (list.children[place] !== row) move(row, list.children[place]);
  });
}
