import { type ActionReducerMapBuilder, original, type UnknownAction } from '@reduxjs/toolkit';

import { countedAs, countSent, id, readAs } from '@/platform/schema';

import { keepSame } from './keepSame';
import { addPage, changeRows, type LivePages, layOver, type Rank } from './livePages';
import type { OperationActions } from './operationActions';
import { foundGone, operationEnded, readOn } from './sharedActions';

/**
 * What the service has answered, and to which question. A question is a text that changes with everything the answer
 * depends on: whose data they are, the organisation, the day, the filters. Mostly it is the path of the request.
 */
export type Loaded<Data> = {
  data?: Data;
  /**
   * The question that the data answer, and when that was. A change that makes them outdated deletes `at`, and so does a
   * newer answer that did not come.
   */
  question?: string;
  at?: number;
  /** The question asked last, and whether its answer is still to come. */
  asked?: string;
  isLoading?: boolean;
  /** The question to which the service has said that there is no such thing. */
  gone?: string;
};

/** Rows that come in pages. */
export type LoadedPages<Row> = Loaded<Row[]> & {
  /** The page to ask for next; none after the last one. */
  next?: number;
  isLoadingMore?: boolean;
  /** The last further page could not be loaded: `ListEnd` offers to try again. */
  hasMoreFailed?: boolean;
  /** The reader has left the top since the first page was asked for: what he has reached stays below that. */
  isReadOn?: boolean;
};

/**
 * What the records of a load carry: its question and, for a further one, its page. Its result also tells when it came.
 */
export type LoadMeta = { question?: string; page?: number; at?: number; isGone?: boolean };

/** The data, while they answer this question. Null can be an answer; undefined is none. */
export const shown = <Data>(held: Loaded<Data>, question: string | undefined): Data | undefined =>
  question !== undefined && held.question === question ? held.data : undefined;

export const isLoading = (held: Loaded<unknown>, question: string | undefined) =>
  question !== undefined && held.asked === question && Boolean(held.isLoading);

/** Whether the answer to this question could not be loaded. Show `NotLoaded` then, and never "There is none". */
export const hasFailed = (held: Loaded<unknown>, question: string | undefined) =>
  question !== undefined && held.asked === question && !held.isLoading && held.question !== question;

/** Whether the newest answer to this question did not come. An older one may show meanwhile. */
export const isOverdue = (held: Loaded<unknown>, question: string | undefined) =>
  question !== undefined &&
  held.asked === question &&
  !held.isLoading &&
  held.gone !== question &&
  (held.question !== question || held.at === undefined);

/** Changes the rows held. If some are gone, those below have moved up: `next` goes back to the page where they are now. */
function setRows<Row>(held: LoadedPages<Row>, rows: Row[], pageSize: number) {
  held.data = rows;
  if (held.next) held.next = Math.min(held.next, Math.floor(rows.length / pageSize) + 1);
}

/** For rows that are removed on the service, too. */
export function removeRows<Row>(held: LoadedPages<Row>, isGone: (row: Row) => boolean, pageSize: number) {
  const rows = held.data?.filter((row) => !isGone(row));
  if (rows) setRows(held, rows, pageSize);
}

/** What a path is about, whichever way leads there: "/me/accounts/500/notifications?page=2" is "/notifications". */
const placeOf = (path = '') => path.replace(/^(\/me)?(\/accounts\/\d+(\/users\/\d+)?)?|\/?(\?.*)?$/g, '');

/** The last thing that a path names, by its list and id: the conversation of "/me/accounts/500/conversations/3/messages". */
export function thingAt(path: string) {
  const [, list, id] = /^(.*)\/([^/]*\d[^/]*)(\/[a-z-]+)*$/.exec(placeOf(path)) ?? [];
  return { list, id };
}
/** The id of that thing. */
export const idAt = (path: string) => readAs(id, thingAt(path).id) ?? 0;

/**
 * What has an id, the messages of a conversation and the weeks of a program. Other lists always exist: where one is not
 * found, something failed. Nor is a thing gone because one of its parts, or a further page, is not found.
 */
export const canBeDeleted = (path = '') =>
  /\/\d+(\/(messages|weeks))?$/.test(placeOf(path)) && !/[?&]page=(?!1\b)/.test(path);

/** Somebody else has deleted the thing at this path: its row leaves the list, and its own page says that it is gone. */
function dropGone(held: LoadedPages<unknown>, path: string, isChange: boolean, { pageSize, rank }: Pages) {
  const { list, id } = thingAt(path);
  const place = placeOf(held.question);
  if (Array.isArray(held.data) && place === list) {
    const isIt = (row: unknown) => String((row as { id?: number }).id) === id;
    if (rank) changeRows(held as LivePages<never>, isIt, () => undefined, pageSize);
    else removeRows(held, isIt, pageSize);
  }
  if (isChange && place === `${list}/${id}`)
    Object.assign(held, { data: undefined, question: undefined, gone: held.question });
}

type Pages = { pageSize: number; rank?: Rank<never> };

// biome-ignore lint/suspicious/noExplicitAny: a load may fail with anything
type Load<Data> = OperationActions<Data, any>;
type Loads<Data> = Load<Data> | Load<Data>[];
type PagedLoads<Data> = Pages & { load: Loads<Data> };
type LoadAction = UnknownAction & { payload: unknown; meta?: LoadMeta };

/**
 * Fields that hold what their operations load. Last in a reducer: `loadedFields(builder, { quotes: fetchQuotes })`.
 * Several operations may fill one field. For rows in pages, `{ load: fetchQuotes, pageSize: 20 }`: a shorter page is the
 * last. With `rank` live events change them, too: see `livePages.ts`.
 */
export function loadedFields<State>(
  builder: ActionReducerMapBuilder<State>,
  fields: {
    [Field in keyof State]?: State[Field] extends Loaded<infer Data>
      ? 'next' extends keyof State[Field]
        ? PagedLoads<Data>
        : Loads<Data>
      : never;
  },
) {
  for (const [field, one] of Object.entries(fields) as [keyof State, Loads<unknown> | PagedLoads<unknown>][]) {
    const { load, pageSize, rank } = 'load' in one ? one : { load: one, pageSize: 0 };
    const loads = [load].flat();
    const add = (
      isOne: (action: UnknownAction) => boolean,
      change: (held: LoadedPages<unknown>, meta: LoadMeta, payload: unknown) => void,
    ) =>
      builder.addMatcher(isOne as (action: UnknownAction) => action is LoadAction, (state, { meta = {}, payload }) =>
        change((state as Record<keyof State, LoadedPages<unknown>>)[field], meta, payload),
      );
    const starts = loads.map(({ start }) => start.type);

    add(({ type }) => starts.includes(type), start);
    add(
      (action) => loads.some(({ fulfilled }) => fulfilled.match(action)),
      (held, meta, payload) => {
        end(held, meta);
        const { question, page, at } = meta;
        if (page) held.hasMoreFailed = false;
        // A further page joins its own first page only; the first one answers the question asked last.
        if (page && held.question === question) {
          if (rank) addPage(held as LivePages<never>, payload as never[], page, { pageSize, rank });
          else join(held as LoadedPages<object>, payload as object[], page, pageSize);
        }
        if (page || held.asked !== question) return;
        held.at = at;
        const before = original(held)?.data;
        const data = keepSame(before, payload);
        if (rank) {
          const rows = countedAs(payload as never[], data as never[]);
          layOver(held as LivePages<never>, rows, { question, pageSize, rank });
        } else {
          const next = nextPage(payload, 1, pageSize);
          const isKept = next && held.isReadOn && held.question === question;
          const below = isKept ? rowsBelow(data as object[], before as object[]) : [];
          if (below.length) setRows(held, [...(data as object[]), ...below], pageSize);
          else Object.assign(held, { data, question, next });
        }
      },
    );
    add(readOn.match, (held, { question }) => {
      if (held.asked === question) held.isReadOn = true;
    });
    add(
      (action) => loads.some(({ rejected }) => rejected.match(action)),
      (held, meta) => {
        end(held, meta);
        if (meta.isGone && !meta.page && held.asked === meta.question && canBeDeleted(meta.question)) {
          Object.assign(held, { data: undefined, question: undefined, next: undefined, gone: meta.question });
        }
      },
    );
    add((action) => operationEnded.match(action) && starts.includes(action.payload), end);
    builder.addMatcher(foundGone.match, (state, { payload: { path, isChange } }) =>
      dropGone((state as Record<keyof State, LoadedPages<unknown>>)[field], path, isChange, { pageSize, rank }),
    );
  }
}

function start(held: LoadedPages<unknown>, { question, page }: LoadMeta) {
  if (page) Object.assign(held, { isLoadingMore: true, hasMoreFailed: false, since: undefined });
  else Object.assign(held, { ...ASKED_ANEW, asked: question });
}
const ASKED_ANEW = { isLoading: true, hasMoreFailed: false, gone: undefined, since: undefined, isReadOn: false };

function end(held: LoadedPages<unknown>, { question, page }: LoadMeta) {
  if (page) Object.assign(held, { isLoadingMore: false, hasMoreFailed: true });
  else if (held.asked === question) Object.assign(held, { isLoading: false, at: undefined });
}

const nextPage = (rows: unknown, page: number, pageSize: number) =>
  pageSize && countSent(rows as unknown[]) >= pageSize ? page + 1 : undefined;

/**
 * Puts a page where it repeats what is held: rows may have come on top since, or have moved up. Each is kept once. Otherwise
 * it follows.
 */
function join(held: LoadedPages<object>, rows: object[], page: number, pageSize: number) {
  const before = held.data ?? [];
  const keys = new Set<unknown>(rows.map(keyOf));
  keys.delete(undefined);
  const first = before.findIndex((row) => keys.has(keyOf(row)));
  const place = first === -1 ? before.length : first;
  held.data = [...before.slice(0, place), ...rows, ...before.slice(place).filter((row) => !keys.has(keyOf(row)))];
  if (held.next === page) held.next = nextPage(rows, page, pageSize);
}

/**
 * The rows held that go on where a new first page ends: what stood above and is not in it has been deleted. None if it
 * has no row of them, as others may be missing in between.
 */
function rowsBelow(page: object[], before: object[] = []): object[] {
  const places = new Map(before.map((row, place) => [keyOf(row), place]));
  const last = page.findLast((row) => places.has(keyOf(row)));
  const fresh = new Set(page.map(keyOf));
  return last ? before.slice(places.get(keyOf(last))).filter((row) => !fresh.has(keyOf(row))) : [];
}

/** Tells the rows of a list apart. None if they were sent without ids, which then read 0. */
export const keyOf = (row: { id?: number; userId?: number }) => row.id || row.userId || undefined;
