import { current, isDraft } from '@reduxjs/toolkit';

import type { LoadedPages } from './loaded';

type Row = { id: number };

/**
 * Rows in pages that live events change, too. Each stands there once, as its newest version. What happened while a page
 * was on its way is newer than that page.
 */
export type LivePages<Of extends Row> = LoadedPages<Of> & {
  since?: {
    /** Rows that came. */
    arrived: Of[];
    /** Rows that changed, or went. */
    changed: number[];
  };
};

/** Tells the order: the higher, the further up. */
export type Rank<Of> = (row: Of) => number;

const nextAfter = (rows: unknown[], pageSize: number) => Math.floor(rows.length / pageSize) + 1;

/** Rows of a draft cost much more to read. */
const plain = <Of>(rows: Of[]) => (isDraft(rows) ? (current(rows as never) as Of[]) : rows);

/** Each row once, in its order; of two versions the one that has moved up. */
function inOrder<Of extends Row>(rows: Of[], rank: Rank<Of>): Of[] {
  const newest = new Map<number, Of>();
  for (const row of rows) {
    const other = newest.get(row.id);
    if (!other || rank(row) > rank(other)) newest.set(row.id, row);
  }
  return [...newest.values()].sort((a, b) => rank(b) - rank(a));
}

/** A row has come, or has moved up: into the list that answers this question. */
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
  if (held.of !== question || !held.data) return;
  held.data = inOrder([row, ...plain(held.data)], rank);
  if (held.next) held.next = nextAfter(held.data, pageSize);
}

/** Changes rows where they stand; without a new version they go. */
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
 * A first page that comes over a list that shows: what lies further down stays, so that nobody loses his place. If the
 * page shares no row with the list, more has happened than it tells, and it stands alone.
 */
export function layOver<Of extends Row>(
  held: LivePages<Of>,
  page: Of[],
  { of, pageSize, rank }: { of: string | undefined; pageSize: number; rank: Rank<Of> },
) {
  const before = held.of === of ? (held.data ?? []) : [];
  const fresh = new Set(page.map(({ id }) => id));
  const isWhole = page.length < pageSize;
  const lastShared = before.findLastIndex(({ id }) => fresh.has(id));
  const below = isWhole || lastShared === -1 ? [] : before.slice(lastShared + 1);
  const { arrived = [], changed = [] } = held.since ?? {};
  const removed = gone(held);

  const changedRows = before.filter(({ id }) => changed.includes(id) && fresh.has(id));
  const newest = page.filter(({ id }) => !removed.includes(id));
  const isEnd = isWhole || (below.length > 0 && held.next === undefined);
  held.data = inOrder([...arrived, ...changedRows, ...newest, ...below], rank);
  Object.assign(held, { of, next: isEnd ? undefined : nextAfter(held.data, pageSize), since: undefined });
}

/** A further page. If rows have gone since it was asked for, it may lack the one that moved up: it has to come again. */
export function addPage<Of extends Row>(held: LivePages<Of>, page: Of[], pageSize: number, rank: Rank<Of>) {
  if (gone(held).length) return;
  held.data = inOrder([...(held.data ?? []), ...page], rank);
  held.next = page.length < pageSize ? undefined : nextAfter(held.data, pageSize);
}
