import { current, isDraft } from '@reduxjs/toolkit';

import { countSent } from '@/platform/schema';

import type { LoadedPages } from './loaded';

type Row = { id: number };

/**
 * Rows in pages that live events change, too. Each row stands in the list once, in its newest version. An event that
 * came while a page was loading is newer than that page: `since` keeps it until the page is there.
 */
export type LivePages<Of extends Row> = LoadedPages<Of> & {
  since?: {
    /** Rows that came. */
    arrived: Of[];
    /** Rows that changed, or went. */
    changed: number[];
  };
  /** The rank of the first row when the first page was loaded last. From there on down no row is missing. */
  reach?: number;
  /** Rows have come by themselves since then. */
  isAhead?: boolean;
};

/** Whether these are such rows, of which a first page has come. */
export const isLive = (held: object) => 'reach' in held;

/** Tells the order: the higher, the further up. */
export type Rank<Of> = (row: Of) => number;

const nextAfter = (rows: unknown[], pageSize: number) => Math.floor(rows.length / pageSize) + 1;

/** The rows as plain data: reading them from a reducer's draft is many times slower. */
const plain = <Of>(rows: Of[]) => (isDraft(rows) ? (current(rows as never) as Of[]) : rows);

/** Sorts the rows and drops doubles. Of two versions of a row, the one further up is the newer. */
function inOrder<Of extends Row>(rows: Of[], rank: Rank<Of>): Of[] {
  const newest = new Map<number, Of>();
  for (const row of rows) {
    const other = newest.get(row.id);
    if (!other || rank(row) > rank(other)) newest.set(row.id, row);
  }
  return [...newest.values()].sort((a, b) => rank(b) - rank(a));
}

/** Puts a new row, or one that has moved up, into the list that answers this question. */
export function addRow<Of extends Row>(
  held: LivePages<Of>,
  question: string,
  row: Of,
  { rank, pageSize }: { rank: Rank<Of>; pageSize: number },
) {
  if (held.isLoading && held.asked === question) {
    const { arrived, changed } = held.since ?? { arrived: [], changed: [] };
    held.since = { arrived: [...arrived.filter(({ id }) => id !== row.id), row], changed };
  }
  if (held.question !== question || !held.data) return;
  held.data = inOrder([row, ...plain(held.data)], rank);
  held.isAhead = true;
  if (held.next) held.next = nextAfter(held.data, pageSize);
}

/** Changes the rows that `isOne` finds, in their places. A row for which `change` gives nothing leaves the list. */
export function changeRows<Of extends Row>(
  held: LivePages<Of>,
  isOne: (row: Of) => boolean,
  change: (row: Of) => Of | undefined,
  pageSize: number,
) {
  if (!held.data) return;
  if (held.isLoading || held.isLoadingMore) {
    const { arrived, changed } = held.since ?? { arrived: [], changed: [] };
    const ids = held.data.filter(isOne).map(({ id }) => id);
    held.since = {
      arrived: arrived.flatMap((row) => (isOne(row) ? (change(row) ?? []) : row)),
      changed: [...changed, ...ids],
    };
  }
  held.data = held.data.flatMap((row) => (isOne(row) ? (change(row) ?? []) : row));
  if (held.next) held.next = nextAfter(held.data, pageSize);
}

const gone = <Of extends Row>({ since, data = [] }: LivePages<Of>) =>
  (since?.changed ?? []).filter((id) => !data.some((row) => row.id === id));

/**
 * Lays a new first page over the list that shows. Rows further down stay, so that nobody loses his place. If the page
 * shares no row with the list, there may be a gap between them: then only the page is kept.
 */
export function layOver<Of extends Row>(
  held: LivePages<Of>,
  page: Of[],
  { question, pageSize, rank }: { question: string | undefined; pageSize: number; rank: Rank<Of> },
) {
  const before = held.question === question ? (held.data ?? []) : [];
  const fresh = new Set(page.map(({ id }) => id));
  const isWhole = countSent(page) < pageSize;
  const lowest = page.length ? rank(page.at(-1) as Of) : 0;
  const isJoined = !isWhole && lowest <= (held.reach ?? Number.NEGATIVE_INFINITY);
  const below = isJoined ? before.filter((row) => rank(row) <= lowest && !fresh.has(row.id)) : [];
  const { changed = [] } = held.since ?? {};
  // Without rows that have moved down below this page.
  const arrived = (held.since?.arrived ?? []).filter((row) => isWhole || rank(row) >= lowest);
  const removed = gone(held);

  // In their places: of rows with one rank only the service knows the order.
  const newest = page
    .filter(({ id }) => !removed.includes(id))
    .map((row) => {
      const own = changed.includes(row.id) && before.find(({ id }) => id === row.id);
      return own && rank(own) >= rank(row) ? own : row;
    });
  const isEnd = isWhole || (below.length > 0 && held.next === undefined);
  held.data = inOrder([...arrived, ...newest, ...below], rank);
  Object.assign(held, {
    question,
    // Not the first page again, of which a row could not be read.
    next: isEnd ? undefined : Math.max(2, nextAfter(held.data, pageSize)),
    since: undefined,
    reach: page[0] && rank(page[0]),
    isAhead: arrived.length > 0,
  });
}

/**
 * Adds a further page. If rows were removed while it was loading, it may lack the row that moved up: it is asked for
 * again.
 */
export function addPage<Of extends Row>(
  held: LivePages<Of>,
  page: Of[],
  number: number,
  { pageSize, rank }: { pageSize: number; rank: Rank<Of> },
) {
  if (gone(held).length) return;
  const before = held.data?.length ?? 0;
  held.data = inOrder([...(held.data ?? []), ...page], rank);
  // A page that brings nothing new would be asked for without end.
  const isNew = held.data.length > before;
  held.next = countSent(page) < pageSize ? undefined : isNew ? nextAfter(held.data, pageSize) : number + 1;
}
