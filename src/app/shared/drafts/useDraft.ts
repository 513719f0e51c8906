import { useEffect, useEffectEvent, useState } from 'react';

import { randomId } from '@/platform/randomId';
import { CHANGE, type Draft, draftWritten, inForm, isSame, layered, underWay, writersKey } from '@/store/drafts';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';
import type { Outcome } from '@/store/serverOperation';

import { showAlert } from '../feedback/alerts';
import { useCustomNetworkStatus } from '../useCustomNetworkStatus';
import { askWhichText, isIn, newerTexts, OF_TEXT } from './askWhichText';
import { type Sender, type Sending, sendDraft } from './sendDraft';

type Write<Values> = (change: Partial<Values> | ((before: Values) => Partial<Values>)) => void;

type Options<Values> = Sender<Values> & {
  /** What it is, for the alert that says that it was not sent: "Your post". */
  name: string;
  tell?: Sending<Values>['tell'];
  isInTurn?: boolean;
  isPassing?: boolean;
  /** It is with the service: also after the form has closed. */
  onArrived?: () => void;
};

/** What differs, and with a text all that goes with it: in another version its mentions may be missing. */
function differing(values: object, below: object) {
  const isNew = (name: string) => !isSame(values[name as keyof object], below[name as keyof object]);
  return Object.entries(values).filter(
    ([name]) => (name !== 'caret' && isNew(name)) || (OF_TEXT.includes(name) && isNew('text')),
  );
}

/** The values of a form that are kept as a draft, and how they are sent. */
function useDraftValues<Values extends object>(
  draftKey: string,
  held: Values,
  isChange: boolean,
  options?: Options<Values>,
) {
  const dispatch = useAppDispatch();
  const writer = useCurrentUser();
  const key = writersKey(writer, draftKey);
  const drafts = useAppSelector((state) => state.drafts[key]);

  /** A photo that could not be uploaded may leave an empty draft, which must not hide another. */
  const holdsMore = ({ values }: Draft) => differing(values, held).length > 0;
  const read = (now: Draft[] = []) => {
    const below: Values = isChange ? { ...held, ...layered(underWay(now)) } : held;
    const draft = inForm(isChange ? now : now.filter(holdsMore));
    return { draft, below, values: { ...below, ...draft?.values } };
  };
  const readNow = () => dispatch((_, getState) => read(getState().drafts[key]));
  const newId = () => (isChange ? CHANGE : randomId());
  const shown = read(drafts);
  /** What shows has been thrown away by now, or has been found to be with the service. */
  const isGone = () => shown.draft !== undefined && !readNow().draft;
  /** What stands there by now: an iPhone corrects a text after the press that sends it. */
  const newest = () => readNow().values;

  const write: Write<Values> = (change) => {
    const { draft, below, values: before } = readNow();
    const changed = { ...before, ...(typeof change === 'function' ? change(before) : change) };
    const entered = differing(changed, below);
    const values = isChange || !entered.length ? Object.fromEntries(entered) : changed;
    const started: object = { ...below, ...draft?.over };
    const over = Object.fromEntries(entered.map(([name]) => [name, started[name as keyof object]]));
    const { isPassing } = options ?? {};
    dispatch(draftWritten({ key, draft: { id: newId(), isPassing, ...draft, values, ...(isChange && { over }) } }));
  };

  const tell =
    options?.tell ??
    ((reason: string) => {
      // Where it was written is gone, too, if what it was written for has been deleted.
      const fate = readNow().draft?.isInVain ? 'could not be sent' : 'waits where you left it';
      void showAlert('Not Sent', `${options?.name} ${fate}.\n\n${reason}`);
    });

  /** Hands over what was entered: the form holds nothing new from now on, but for what `stays`. */
  const send = async (sending: Sending<Values> = {}, stays?: keyof Values): Promise<Outcome<unknown>> => {
    if (!options || isGone()) return { status: 'skipped' };
    const { draft, values: all } = readNow();
    const values = isChange ? (draft?.values ?? {}) : all;
    const whole = { id: newId(), ...draft, values: { ...values, ...(stays && { [stays]: held[stays] }) } };
    const { isInTurn } = options;
    const sent = dispatch(sendDraft({ tell, ...sending, isInTurn, sender: options, writer, draftKey, draft: whole }));
    if (stays) write({ [stays]: all[stays] } as Partial<Values>);
    const outcome = await sent;
    // Without its GIF it may hold nothing any more.
    const left = dispatch((_, getState) => getState().drafts[key]?.find(({ id }) => id === whole.id));
    if (left && !left.sending && !isChange && !holdsMore(left))
      dispatch(draftWritten({ key, draft: { ...left, values: {} } }));
    if (outcome.status === 'done') options.onArrived?.();
    return outcome;
  };

  /** The writer throws away what stands in the form. */
  const discard = () => {
    const { draft } = readNow();
    if (draft) dispatch(draftWritten({ key, draft: { ...draft, values: {} } }));
  };

  const entered = shown.draft?.values as Partial<Values> | undefined;
  return { form: { key, values: shown.values, entered, newest, isGone, write, send, discard, tell }, shown, readNow };
}

export type DraftForm<Values extends object> = ReturnType<typeof useDraftValues<Values>>['form'] & {
  /** How often what stood in the form has been found to be with the service. */
  found?: number;
};

/**
 * The form of a new thing: `useDraft(path, { text: '' }, { name: 'Your quote', create: ({ text }) => addQuote(path, text) })`.
 * What is entered lives in the store until it has arrived, so the form may close at any time. What was on its way when the
 * app ended, or the connection, may have arrived: then it is found, and no longer stands in the form.
 */
export function useDraft<Values extends object>(
  draftKey: string,
  empty: Values,
  options?: Extract<Options<Values>, { create: unknown }> & {
    /** Whether it can't be sent for now, or is nothing that its writer has entered: "Log Out" doesn't ask about it. */
    isInVain?: (values: Values) => boolean;
  },
): DraftForm<Values> {
  const dispatch = useAppDispatch();
  const { form, shown, readNow } = useDraftValues(draftKey, empty, false, options);
  const { key } = form;
  const { draft } = shown;
  const id = draft?.id;
  const isInVain = options?.isInVain?.(form.values);
  const mark = useEffectEvent((now: boolean) => {
    if (draft && now !== Boolean(draft.isInVain)) dispatch(draftWritten({ key, draft: { ...draft, isInVain: now } }));
  });
  // Not whenever the draft changes: what it was written for may be gone.
  useEffect(() => {
    if (id && isInVain !== undefined) mark(isInVain);
  }, [id, isInVain]);
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const [found, setFound] = useState(0);
  const { entered } = form;
  const { unanswered } = draft ?? {};
  // What has been changed since is looked for when it is sent.
  const since = options && isSame(unanswered?.values, entered) ? unanswered?.since : undefined;
  const look = useEffectEvent(async (earlier: number) => {
    const sought = draft;
    const outcome = await dispatch(options?.create({ ...empty, ...entered }).look(earlier) ?? skip);
    const { draft: now } = readNow();
    // It may have become something else meanwhile, or the next one of the same text.
    const isStill = now?.id === sought?.id && isSame(now?.values, sought?.values);
    if (outcome.status !== 'done' || !isStill) return;
    form.discard();
    options?.onArrived?.();
    setFound((before) => before + 1);
  });
  useEffect(() => {
    if (since !== undefined && !offlineOrOfflineModeOn) void look(since);
  }, [since, offlineOrOfflineModeOn]);
  return { ...form, found };
}
const skip = async () => ({ status: 'skipped' as const });

/**
 * The change of a thing that was left, until somebody goes on with it. It is dropped once the newest version has all of it:
 * it was saved, though no answer has come. The app had ended, for instance.
 */
function useLeftChange(key: string, newest?: object) {
  const dispatch = useAppDispatch();
  const drafts = useAppSelector((state) => state.drafts[key]);
  const [atFirst] = useState(drafts);
  const left = drafts === atFirst ? inForm(drafts) : undefined;
  const isSaved = newest !== undefined && left !== undefined && isIn(newest, left);
  const drop = useEffectEvent(() => {
    if (left) dispatch(draftWritten({ key, draft: { ...left, values: {} } }));
  });
  useEffect(() => {
    if (isSaved) drop();
  }, [isSaved]);
  return left;
}

/**
 * The form that changes an existing thing, of which `held` is the newest version. Only what differs is kept and sent: all
 * else follows that version.
 */
export function useChange<Values extends object>(
  draftKey: string,
  held: Values,
  options?: Extract<Options<Values>, { change: unknown }>,
): DraftForm<Values> {
  const dispatch = useAppDispatch();
  const { form, shown } = useDraftValues(draftKey, held, true, options);
  const { draft, below } = shown;
  const left = useLeftChange(form.key, options && below);
  // What was left half changed would bring an old text back, if another phone has saved a newer one since.
  const isOutdated = left !== undefined && newerTexts(left, below).length > 0;
  const choose = useEffectEvent(async () => {
    if (!draft) return;
    const chosen = await askWhichText(draft, below);
    const { auth, drafts } = dispatch((_, getState) => getState());
    // A photo may have been uploaded meanwhile. A sign-out ends the question without an answer.
    const now = inForm(drafts[form.key]);
    if (!now || writersKey(auth.data.currentUser, draftKey) !== form.key) return;
    const kept = Object.entries(now.values).filter(([name]) => name in chosen.values);
    const over = Object.fromEntries(kept.map(([name]) => [name, below[name as keyof Values]]));
    dispatch(draftWritten({ key: form.key, draft: { ...now, values: Object.fromEntries(kept), over } }));
  });
  useEffect(() => {
    if (isOutdated) void choose();
  }, [isOutdated]);
  return form;
}

export type Sent<Values> = { id: string; values: Partial<Values> };

/** What is on its way, oldest first: for where it shows. */
export function useSent<Values extends object>(draftKey: string) {
  const key = writersKey(useCurrentUser(), draftKey);
  return underWay(useAppSelector(({ drafts }) => drafts[key])) as Sent<Values>[];
}

/** All that is being changed of a thing, for where that shows: `held` is its newest version. */
export function useSentChanges<Values extends object>(draftKey: string, held?: Values): Partial<Values> {
  const changes = layered(useSent<Values>(draftKey));
  useLeftChange(writersKey(useCurrentUser(), draftKey), held && { ...held, ...changes });
  return changes;
}
