import AsyncStorage from '@react-native-async-storage/async-storage';
import type { Store } from '@reduxjs/toolkit';

import type { AuthState } from '@/modules/auth/reducer';
import type { AllEntered } from '@/modules/workouts/items/enteredReducer';
import { reportError } from '@/platform/crashReporting';
import { withMovedFiles } from '@/platform/movedFiles';
import { byName, list, needed, readAs, record, text } from '@/platform/schema';
import { untilInFront } from '@/platform/useIsAppInFront';

import type { Drafts } from './drafts';
import type { WaitingOperation } from './network';
import type { RootState } from './rootReducer';
import { stateRestored } from './sharedActions';
import { waitingOperations } from './waitingOperations';

/** What the app's last run has saved. A part is absent if nothing was saved, or if it can't be read. */
export type SavedState = {
  auth?: { data?: Partial<AuthState['data']>; ui?: Partial<AuthState['ui']> };
  hiddenWorkoutsToggle?: boolean;
  actionQueue: WaitingOperation[];
  drafts?: Drafts;
  entered?: AllEntered;
};

/** Members that are never written to ordinary storage, at any depth. */
const SECRETS = [
  'idToken',
  'identityToken',
  'authorizationCode',
  'serverAuthCode',
  'resetToken',
  'sessionId',
  'sessionKey',
];

const write = (value: unknown) => JSON.stringify(value, (key, part) => (SECRETS.includes(key) ? undefined : part));

/**
 * An iPhone that was restarted opens no storage until it is unlocked, and may start the app before, for health data. What
 * is there would count as missing, and be overwritten: so the app waits for its user.
 */
const fromStorage = <T>(ask: () => Promise<T>): Promise<T> => ask().catch(() => untilInFront().then(ask));

/** Reads an entry. One that can't be read, or that lacks what it `need`s, counts as missing. */
async function read<T>(key: string, need: (entry: T) => unknown = () => true): Promise<T | undefined> {
  try {
    const entry: T = JSON.parse(await withMovedFiles((await fromStorage(() => AsyncStorage.getItem(key))) ?? ''));
    return need(entry) ? entry : undefined;
  } catch {
    return undefined;
  }
}

/** One entry for each waiting operation, so that none is rewritten when another comes or goes. */
const WAITING = 'waiting:';
type WaitingEntry = { place: number; meta: WaitingOperation };

/** What this version of the app can't send is reported and stays in storage: another version may know it. */
async function readQueue(): Promise<WaitingEntry[]> {
  const all = await fromStorage(() => AsyncStorage.getAllKeys()).catch(() => []);
  const keys = all.filter((key) => key.startsWith(WAITING));
  const canSend = ({ meta: { name, args } }: WaitingEntry) =>
    Object.hasOwn(waitingOperations, name) && args.requestId && args.currentUser.id && args.about;
  const entries = await Promise.all(keys.map((key) => read(key, canSend)));
  const sendable = entries.filter((entry) => entry !== undefined);
  if (sendable.length < keys.length) reportError(new Error('A waiting operation cannot be sent'));
  return sendable.sort((a, b) => a.place - b.place);
}

const isSignedIn = (auth: SavedState['auth']) => Boolean(auth?.data?.currentUser?.id);

type Persistor = {
  isRestored: () => boolean;
  subscribe: (onChange: () => void) => () => void;
  /** Resolves when all changes are written. */
  flush: () => Promise<void>;
};

const savedDrafts = byName(list(record({ id: needed(text), values: record({}) })));
const savedEntered = byName(record({ unsent: needed(list(record({}))) }));

export function createPersistor(store: Store<RootState>): Persistor {
  let isRestored = false;
  const listeners = new Set<() => void>();
  // Writes follow one another, so that an older one never lands on a newer one.
  let writes: Promise<unknown> = Promise.resolve();
  // Reported once, not for every entry: a phone without room fails at each.
  let hasFailed = false;
  const writeInTurn = (task: () => Promise<unknown>) => {
    writes = writes.then(task).then(
      () => {
        hasFailed = false;
      },
      (error) => {
        if (!hasFailed) reportError(error);
        hasFailed = true;
      },
    );
  };

  /** Writes the entry again whenever what it holds has changed; changes during a write make one more. */
  function keep(key: string, select: (state: RootState) => unknown, survivesSignOut = false) {
    let saved = select(store.getState());
    let isWaiting = false;
    return () => {
      if (survivesSignOut && !isSignedIn(store.getState().auth)) saved = select(store.getState());
      if (isWaiting || select(store.getState()) === saved) return;
      isWaiting = true;
      writeInTurn(() => {
        isWaiting = false;
        saved = select(store.getState());
        return AsyncStorage.setItem(key, write(saved));
      });
    };
  }

  function keepQueue(restored: WaitingEntry[]) {
    let saved = store.getState().network.actionQueue;
    let place = restored.at(-1)?.place ?? 0;
    const keyOf = ({ args }: WaitingOperation) => WAITING + args.requestId;
    return () => {
      const queue = store.getState().network.actionQueue;
      if (queue === saved) return;
      const before = new Set(saved);
      const now = new Set(queue);
      for (const meta of saved) if (!now.has(meta)) writeInTurn(() => AsyncStorage.removeItem(keyOf(meta)));
      for (const meta of queue) {
        if (before.has(meta)) continue;
        place += 1;
        const entry: WaitingEntry = { place, meta };
        writeInTurn(() => AsyncStorage.setItem(keyOf(meta), JSON.stringify(entry)));
      }
      saved = queue;
    };
  }

  async function restore() {
    const [auth, hiddenWorkoutsToggle, drafts, entered, queue] = await Promise.all([
      read<SavedState['auth']>('root', (saved) => saved?.data?.currentUser),
      read<boolean>('ui'),
      read('drafts').then((saved) => readAs(savedDrafts, saved) as Drafts | undefined),
      read('entered').then((saved) => readAs(savedEntered, saved) as AllEntered | undefined),
      readQueue(),
    ]);
    const actionQueue = queue.map(({ meta }) => meta);
    store.dispatch(stateRestored({ auth, hiddenWorkoutsToggle, actionQueue, drafts, entered }));
    const savers = [
      keep('root', (state) => state.auth),
      keep('ui', (state) => state.workouts.ui.hiddenWorkoutsToggle, true),
      keep('drafts', (state) => state.drafts),
      keep('entered', (state) => state.entered),
      keepQueue(queue),
    ];
    store.subscribe(() => {
      for (const save of savers) save();
    });
    isRestored = true;
    for (const listener of listeners) listener();
  }
  void restore();

  return {
    isRestored: () => isRestored,
    subscribe: (onChange) => {
      listeners.add(onChange);
      return () => listeners.delete(onChange);
    },
    flush: () => writes.then(() => undefined),
  };
}
