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

const SKIPPED = { status: 'skipped' } as const;
const mediaOf = ({ values }: Pick<Draft, 'values'>) => (values as { media?: MediaItem[] }).media;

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
    const isThis = (one: Draft) => one.sending === sending;
    /** A sign-out, for instance, brings it back at once. */
    const isUnderWay = () => drafts().some(isThis);
    const before = isInTurn ? underWay(drafts()).map(({ id }) => id) : [];

    /** What comes back into the form if it does not arrive. The `version` is what goes out. */
    let whole = draft;
    const version = () => ({ ...whole.values, ...instead }) as Values;
    const keep = (unanswered = whole.unanswered) =>
      dispatch(draftWritten({ key, draft: { ...whole, values: version(), sending, unanswered } }));
    const end = (back?: Draft) => dispatch(sendingEnded({ key, sending, back }));
    const finish = (outcome: Outcome<unknown>, sent?: Draft['unanswered']) => {
      if (outcome.status !== 'failed') end();
      // Its writer may have taken it back.
      else if (isUnderWay()) {
        end({ ...whole, unanswered: isUnknown(outcome.failure) ? sent : undefined });
        tell(outcome.text);
      }
      return outcome;
    };
    const send = async (operation: Operation, since: number) => {
      const sent = { since, values: version(), isPart: !isSame(version(), whole.values) };
      keep(sent);
      return finish(await dispatch(operation), sent);
    };

    const run = async (): Promise<Outcome<unknown>> => {
      const isLeftBehind = drafts().some((one) => before.includes(one.id) && !one.sending);
      const media = await uploads;
      if (media) whole = { ...draft, values: { ...draft.values, media } };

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
      if (isStopped()) return SKIPPED;

      if ('change' in sender) {
        // If the change before it has not arrived, it was begun on something that the service never had.
        whole = { ...whole, over: drafts().find(isThis)?.over };
        const layOver: LayOver<Values> = async (newest) => {
          whole = await askWhichText(whole, newest);
          if (!isUnderWay()) throw new Refusal('Signed out meanwhile');
          return Object.keys(whole.values).length ? whole.values : undefined;
        };
        // It may arrive twice: nobody looks for it.
        return send(sender.change(version(), layOver), pressedAt);
      }

      keep();
      const earlier = draft.unanswered;
      if (earlier) {
        const found = await dispatch(
          sender.create(earlier.values as Values, pressedAt, isUnderWay).look(earlier.since),
        );
        if (found.status === 'failed') return finish(found, earlier);
        if (found.status === 'done') {
          if (isSame(earlier.values, version())) return finish(found);
          if (!earlier.isPart) {
            // Its writer may not want both.
            end({ ...whole, unanswered: undefined });
            tell(ARRIVED);
            return SKIPPED;
          }
          // The text follows without the GIF.
          if (isSame(mediaOf(earlier), mediaOf(whole))) whole = { ...whole, values: { ...whole.values, media: [] } };
        }
      }
      const creation = sender.create(version(), pressedAt, isUnderWay);
      const since = await dispatch(creation.mark);
      return isStopped() ? SKIPPED : send(creation.send(since), since);
    };
    keep();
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
