import { createAction, createReducer } from '@reduxjs/toolkit';

import { thingAt } from './loaded';
import type { RootState } from './rootReducer';
import { foundGone, stateRestored, submitLogoutFulfilled, submitLogoutStart } from './sharedActions';
import type { Member } from './userPath';

/** What its writer has entered, and the service doesn't have yet. */
export type Draft = {
  /** Made for each new thing. */
  id: string;
  values: object;
  /** Of a change: what stood there when it was begun. */
  over?: object;
  /** On its way: the name of this sending. */
  sending?: string;
  /**
   * The version that got no answer, and may have arrived. `since` tells it from older things that look the same. `isPart`:
   * a GIF that went out without the text in the form.
   */
  unanswered?: { since: number; values: object; isPart?: boolean };
  /** It was sent, and has not arrived. */
  isBack?: true;
  /** Pressed switches: what has not arrived does not come back, as nothing would show it. */
  isPassing?: boolean;
  /** What it was written for is gone: it stays where it still shows, until the app ends. */
  isInVain?: boolean;
};
/** The id of every draft that changes an existing thing. Such drafts lie over the thing, the newest on top. */
export const CHANGE = 'change';

/**
 * By writer, organisation and draft key, oldest first. They outlive the form, the page, the session and the app. The key
 * of what the service has is its place there: "/feed/posts/3", and "/feed/posts/3/comments" for a new comment on it.
 */
export type Drafts = Record<string, Draft[]>;

/** What is changed at "/me" belongs to the person, in whichever organisation. */
export const writersKey = ({ id, accountCode }: Partial<Member>, draftKey: string) =>
  `${id} ${draftKey.startsWith('/me') ? 'all' : accountCode} ${draftKey}`;

const isOfUse = (drafts: Draft[]) => drafts.some(({ isInVain }) => !isInVain);
/** Whether the signed-in user has written something that the service doesn't have yet. */
export const hasDrafts = ({ drafts, auth }: RootState) =>
  Object.entries(drafts).some(([key, all]) => key.startsWith(`${auth.data.currentUser.id} `) && isOfUse(all));

/** What was sent last and has not arrived, by its key: it is on its way, or it is back in its form. */
export const newestSent = (drafts: Drafts): Record<string, Draft | undefined> =>
  Object.fromEntries(
    Object.entries(drafts).map(([key, all]) => [key, underWay(all).at(-1) ?? all.findLast(({ isBack }) => isBack)]),
  );

export const isSame = (one: unknown, other: unknown) => one === other || JSON.stringify(one) === JSON.stringify(other);
export const layered = (drafts: Pick<Draft, 'values'>[]): object =>
  Object.assign({}, ...drafts.map(({ values }) => values));
export const underWay = (drafts: Draft[] = []) => drafts.filter(({ sending }) => sending);

/** What stands in the form: the newest that is not under way. */
export function inForm(drafts: Draft[] = []): Draft | undefined {
  const open = drafts.filter(({ sending }) => !sending);
  const newest = open.at(-1);
  return newest && { ...newest, values: layered(open.filter(({ id }) => id === newest.id)) };
}

/** The form has changed: the draft replaces the one with its id. An empty draft only removes that one. */
export const draftWritten = createAction<{ key: string; draft: Draft }>('DRAFT_WRITTEN');
/** A sending is over. What has not arrived comes back (`back`), behind what was entered since. */
export const sendingEnded = createAction<{ key: string; sending?: string; back?: Draft }>('SENDING_ENDED');

/** The first one has not arrived. So what stood below the others when they were begun may never be with the service. */
const withBack = ([back, ...others]: Draft[]): Draft[] =>
  back ? [back, ...others.map(({ over: _, ...draft }) => draft)] : [];

/** A new thing without content: a comment that was to be a GIF, which had not been uploaded yet. */
const isBlank = ({ id, values }: Draft) =>
  id !== CHANGE && Object.values(values).every((value) => !value || isSame(value, []));

/** The drafts when no answer will come any more: what was under way goes back below what was entered since. */
function stoppedDrafts(all: Draft[]): Draft[] {
  const drafts = all.filter((draft) => !draft.isPassing && !isBlank(draft));
  const back = underWay(drafts).map(({ sending: _, ...draft }): Draft => ({ ...draft, isBack: true }));
  return withBack([...(back[0]?.id === CHANGE ? back : back.reverse()), ...drafts.filter(({ sending }) => !sending)]);
}
/** The app or the session has ended. */
const stopped = (drafts: Drafts): Drafts =>
  Object.fromEntries(
    Object.entries(drafts)
      .map(([key, all]) => [key, stoppedDrafts(all)] as const)
      .filter(([, all]) => all.length),
  );

export const draftsReducer = createReducer<Drafts>({}, (builder) => {
  const put = (state: Drafts, key: string, drafts: Draft[]) => {
    state[key] = drafts.filter(({ values, sending }) => sending || Object.keys(values).length);
    if (!state[key].length) delete state[key];
  };
  builder
    .addCase(draftWritten, (state, { payload: { key, draft } }) => {
      const drafts = state[key] ?? [];
      const isSending = (one: Draft) => one.sending !== undefined && one.sending === draft.sending;
      const others = drafts.filter(({ id, sending }) => sending || id !== draft.id);
      put(
        state,
        key,
        drafts.some(isSending) ? drafts.map((one) => (isSending(one) ? draft : one)) : [...others, draft],
      );
    })
    .addCase(sendingEnded, (state, { payload: { key, sending, back } }) => {
      const drafts = state[key] ?? [];
      const others = drafts.filter((draft) => !sending || draft.sending !== sending);
      // A sign-out, for instance, has brought it back already.
      if (sending && others.length === drafts.length) return;
      if (!back || back.isPassing) return put(state, key, others);
      const newer = layered(others.filter(({ id }) => id === back.id));
      const values = Object.fromEntries(Object.entries(back.values).filter(([name]) => !(name in newer)));
      const isInVain = drafts.find((draft) => draft.sending === sending)?.isInVain;
      put(state, key, withBack([{ ...back, values, isInVain, isBack: true }, ...others]));
    })
    .addCase(foundGone, (state, { payload: { path } }) => {
      const { list, id } = thingAt(path);
      const isOfIt = (key: string) => list && `${key}/`.includes(` ${list}/${id}/`);
      for (const [key, drafts] of Object.entries(state)) {
        if (isOfIt(key)) for (const draft of drafts) draft.isInVain = true;
      }
    })
    .addCase(submitLogoutFulfilled, stopped)
    .addCase(stateRestored, (_, { payload: { drafts = {} } }) =>
      stopped(Object.fromEntries(Object.entries(drafts).filter(([, all]) => isOfUse(all)))),
    )
    .addCase(submitLogoutStart, (state, { payload: userId }) => {
      for (const key of Object.keys(state)) if (key.startsWith(`${userId} `)) delete state[key];
    });
});
