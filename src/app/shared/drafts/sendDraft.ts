import { randomId } from '@/platform/randomId';
import type { Creation } from '@/store/creation';
import { CHANGE, type Draft, draftWritten, inForm, isSame, sendingEnded, underWay, writersKey } from '@/store/drafts';
import { isUnknown, Refusal } from '@/store/serverFailure';
import type { AppThunk, Operation, Outcome } from '@/store/serverOperation';
import type { Member } from '@/store/userPath';

import { sharedList } from '../sharedList';
import type { MediaItem } from '../types';
import { askWhichText } from './askWhichText';

/**
 * What of a change counts over the newest version, which may come from another phone. If that has changed the same text,
 * the user is asked which one stays. Resolves to undefined if nothing is left to be sent.
 */
export type LayOver<Values> = (newest: Values) => Promise<Partial<Values> | undefined>;

/** `pressedAt`: when it was sent. Without that it is only looked for. `isUnderWay`: its writer may take it back. */
type Create<Values> = (values: Values, pressedAt?: number, isUnderWay?: () => boolean) => Creation;

/** What sends a draft: of a new thing all values are handed over, of a change those that differ. */
export type Sender<Values> =
  { create: Create<Values> } | { change: (changed: Partial<Values>, layOver: LayOver<Values>) => Operation };

export type Sending<Values> = {
  /** The media, some of them still on their way: `attachments.handOver()`. */
  uploads?: Promise<MediaItem[] | undefined>;
  /** Says why it is back. */
  tell?: (reason: string) => void;
  /** What goes out in the place of what was entered, which still comes back if that fails. */
  instead?: Partial<Values>;
};

type Args<Values> = Sending<Values> & {
  writer: Partial<Member>;
  draftKey: string;
  draft: Draft;
  sender: Sender<Values>;
  /** New things go out in their order, and one that comes back brings those behind it along. Changes always do. */
  isInTurn?: boolean;
};

const ELSEWHERE = 'You have changed the organisation meanwhile.';
const ARRIVED = 'An earlier version of it has arrived after all, without what you have changed since.';

/** Sends what a form held. Until it has arrived it is under way; if it does not arrive it is back in the form. */
export const sendDraft =
  <Values extends object>({
    writer,
    draftKey,
    draft,
    sender,
    uploads,
    instead,
    tell = () => {},
    isInTurn = false,
  }: Args<Values>): Operation =>
  async (dispatch, getState, { operations }) => {
    const key = writersKey(writer, draftKey);
    const sending = randomId();
    const pressedAt = Date.now();
    const drafts = () => getState().drafts[key] ?? [];
    /** A sign-out, for instance, brings it back at once. */
    const isUnderWay = () => drafts().some((one) => one.sending === sending);
    const before = isInTurn ? underWay(drafts()).map(({ id }) => id) : [];

    const end = (back?: Draft) => dispatch(sendingEnded({ key, sending, back }));

    const run = async (): Promise<Outcome<unknown>> => {
      const isLeftBehind = drafts().some((one) => before.includes(one.id) && !one.sending);
      const media = await uploads;
      let whole = media ? { ...draft, values: { ...draft.values, media } } : draft;
      const version = () => ({ ...whole.values, ...instead });

      /** Whether it may no longer go out. Then it is back in the form. */
      const isStopped = () => {
        const now = getState().auth.data.currentUser;
        const isElsewhere = key !== writersKey(now, draftKey);
        if (isUnderWay() && !isLeftBehind && !isElsewhere && !(uploads && !media)) return false;
        end(whole);
        // All else has been told.
        if (isElsewhere && !isLeftBehind && now.id === writer.id) tell(ELSEWHERE);
        return true;
      };
      const failed = (outcome: Outcome<unknown>, unanswered: Draft['unanswered']) => {
        // Its writer may have taken it back.
        if (outcome.status !== 'failed' || !isUnderWay()) return;
        end({ ...whole, unanswered: isUnknown(outcome.failure) ? unanswered : undefined });
        tell(outcome.text);
      };

      /** What has become of the version that got no answer. Nothing if it has not arrived. */
      const lookForEarlier = async (
        unanswered: NonNullable<Draft['unanswered']>,
        create: Create<Values>,
      ): Promise<Outcome<unknown> | undefined> => {
        const { since, values, isPart } = unanswered;
        const outcome = await dispatch(create(values as Values, pressedAt, isUnderWay).look(since));
        if (outcome.status === 'failed') failed(outcome, unanswered);
        else if (outcome.status !== 'done') return undefined;
        else if (isSame(values, version())) end();
        else if (isPart) {
          // The text follows without the GIF.
          const [arrived, media] = [values, whole.values].map((one: { media?: MediaItem[] }) => one.media);
          whole = { ...whole, values: { ...whole.values, media: isSame(arrived, media) ? [] : media } };
          return undefined;
        } else {
          // Its writer may not want both.
          end({ ...whole, unanswered: undefined });
          tell(ARRIVED);
          return { status: 'skipped' };
        }
        return outcome;
      };

      const layOver: LayOver<Values> = async (newest) => {
        whole = await askWhichText(whole, newest);
        if (!isUnderWay()) throw new Refusal('Signed out meanwhile');
        return Object.keys(whole.values).length ? whole.values : undefined;
      };

      if (isStopped()) return { status: 'skipped' };
      const isNew = 'create' in sender;
      dispatch(draftWritten({ key, draft: { ...whole, values: version(), sending } }));
      const earlier = isNew && draft.unanswered && (await lookForEarlier(draft.unanswered, sender.create));
      if (earlier) return earlier;
      // A change may arrive twice: nobody looks for it.
      const { mark, send }: Omit<Creation, 'look'> = isNew
        ? sender.create(version() as Values, pressedAt, isUnderWay)
        : { mark: () => pressedAt, send: () => sender.change(version() as Partial<Values>, layOver) };
      const sent = { since: await dispatch(mark), values: version(), isPart: !isSame(version(), whole.values) };
      if (isStopped()) return { status: 'skipped' };

      dispatch(draftWritten({ key, draft: { ...whole, values: sent.values, sending, unanswered: sent } }));
      const outcome = await dispatch(send(sent.since));
      if (outcome.status !== 'failed') end();
      else failed(outcome, sent);
      return outcome;
    };
    dispatch(draftWritten({ key, draft: { ...draft, values: { ...draft.values, ...instead }, sending } }));
    return isInTurn || draft.id === CHANGE ? operations.inTurn(key, run) : run();
  };

/** Open forms that have been sent, and wait for their photos. */
export const waitingForUploads = sharedList<{ key: string }>();

/** The writer throws away what stands in the form. */
export const discardDraft =
  (draftKey: string): AppThunk =>
  (dispatch, getState) => {
    const key = writersKey(getState().auth.data.currentUser, draftKey);
    waitingForUploads.change((all) => all.filter((one) => one.key !== key));
    const draft = inForm(getState().drafts[key]);
    if (draft) dispatch(draftWritten({ key, draft: { ...draft, values: {} } }));
  };
