import { type ActionReducerMapBuilder, isAnyOf, type UnknownAction } from '@reduxjs/toolkit';

import type { OperationActions } from './operationActions';
import { operationEnded } from './sharedActions';

/**
 * What the service has answered, and to which question. A question is a text that changes with everything the answer
 * depends on: whose data they are, the organisation, the day, the filters. Mostly it is the path of the request.
 */
export type Loaded<Data> = {
  data?: Data;
  /** The question that the data answer. */
  of?: string;
  /** The question that is under way, and the last one that got no answer. */
  loading?: string;
  failed?: string;
};

/** Rows that come in pages. */
export type LoadedPages<Row> = Loaded<Row[]> & {
  /** The page to ask for next; none after the last one. */
  next?: number;
  isLoadingMore?: boolean;
};

/** What the records of a load carry: see `of` and `page` of `serverOperation`. */
export type LoadMeta = { of?: string; page?: number };

/** The data, while they answer this question: `useAppSelector((state) => shown(state.habit.data.habits, path(state)))`. */
export const shown = <Data>({ data, of }: Loaded<Data>, question: string | undefined): Data | undefined =>
  question !== undefined && of === question ? data : undefined;

export const isLoading = ({ loading }: Loaded<unknown>, question: string | undefined) =>
  question !== undefined && loading === question;

/** "There is none" is said only of an answer: where this is true, `NotLoaded` stands in its place. */
export const hasFailed = ({ failed }: Loaded<unknown>, question: string | undefined) =>
  question !== undefined && failed === question;

/** Takes a row out, so that the next page leaves none out that moves up for it. */
export function removeRow<Row>(pages: LoadedPages<Row>, isGone: (row: Row) => boolean, pageSize: number) {
  if (!pages.data) return;
  pages.data = pages.data.filter((row) => !isGone(row));
  if (pages.next) pages.next = Math.min(pages.next, Math.floor(pages.data.length / pageSize) + 1);
}

// biome-ignore lint/suspicious/noExplicitAny: each field takes the payload of its own operation
type AnyActions = OperationActions<any, any>;
type Fields<State, Held> = {
  [Field in keyof State as NonNullable<State[Field]> extends Held ? Field : never]?: unknown;
};

type Pages = {
  actions: AnyActions;
  /** Further pages, where they have action texts of their own. */
  further?: AnyActions;
  /** A shorter page is the last one. */
  pageSize: number;
  /** Tells rows apart. */
  keyOf?: (row: never) => unknown;
};

const metaOf = (action: UnknownAction) => (action as { meta?: LoadMeta }).meta ?? {};

function addField<State>(
  builder: ActionReducerMapBuilder<State>,
  field: keyof State,
  operations: AnyActions[],
  take: (held: LoadedPages<unknown>, payload: unknown, page: number) => void,
) {
  const of = (state: unknown) => (state as Record<keyof State, LoadedPages<unknown>>)[field];
  const starts = operations.map(({ start }) => start);
  const isOfField = (action: UnknownAction) => starts.some((start) => start.type === action.payload);

  builder
    .addMatcher(isAnyOf(...(starts as [(typeof starts)[0]])), (state, action) => {
      const held = of(state);
      const { of: question = '', page = 1 } = metaOf(action);
      if (page > 1) held.isLoadingMore = true;
      else held.loading = question;
      if (held.failed === question) held.failed = undefined;
    })
    .addMatcher(
      isAnyOf(...(operations.map(({ fulfilled }) => fulfilled) as [AnyActions['fulfilled']])),
      (state, action) => {
        const held = of(state);
        const { of: question = '', page = 1 } = metaOf(action);
        if (page > 1) {
          held.isLoadingMore = false;
          // It joins its own first page only.
          if (held.of !== question || held.next !== page) return;
        } else if (held.loading === question) held.loading = undefined;
        take(held, action.payload, page);
        held.of = question;
        if (held.failed === question) held.failed = undefined;
      },
    )
    .addMatcher(
      (action: UnknownAction) =>
        operations.some(({ rejected }) => rejected.match(action)) ||
        (operationEnded.match(action) && isOfField(action)),
      (state, action) => {
        const held = of(state);
        const { of: question = '', page = 1 } = metaOf(action);
        held.failed = question;
        if (page > 1) held.isLoadingMore = false;
        else if (held.loading === question) held.loading = undefined;
      },
    );
}

/** Fields that hold what one operation loads. Last in a reducer: `loadedFields(builder, { habits: fetchHabits })`. */
export function loadedFields<State>(
  builder: ActionReducerMapBuilder<State>,
  fields: { [Field in keyof Fields<State, Loaded<unknown>>]?: AnyActions },
) {
  for (const [field, actions] of Object.entries(fields) as [keyof State, AnyActions][]) {
    addField(builder, field, [actions], (held, payload) => {
      held.data = payload as unknown[];
    });
  }
}

/** The same for rows that come in pages: `loadedPages(builder, { entries: { actions: fetchEntries, pageSize: 50 } })`. */
export function loadedPages<State>(
  builder: ActionReducerMapBuilder<State>,
  fields: { [Field in keyof Fields<State, LoadedPages<unknown>>]?: Pages },
) {
  for (const [field, { actions, further, pageSize, keyOf = byId }] of Object.entries(fields) as [
    keyof State,
    Pages,
  ][]) {
    addField(builder, field, further ? [actions, further] : [actions], (held, payload, page) => {
      const rows = payload as never[];
      const before = page > 1 ? ((held.data ?? []) as never[]) : [];
      // The list may have moved meanwhile, and bring some again.
      const keys = new Set(before.map(keyOf));
      held.data = [...before, ...rows.filter((row) => !keys.has(keyOf(row)))];
      held.next = rows.length < pageSize ? undefined : page + 1;
    });
  }
}

const byId = (row: { id: unknown }) => row.id;
