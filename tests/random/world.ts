import AsyncStorage from '@react-native-async-storage/async-storage';
import type { ReactElement } from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import { create, type ReactTestRenderer } from 'react-test-renderer';

import { authProvider } from '@/modules/auth/authProvider';
import { endSession, fetchMe, submitLogout } from '@/modules/auth/operations';
import { deleteAuthTokens, saveAuthTokens } from '@/modules/auth/tokens';
import { alerts } from '@/shared/feedback/alerts';
import { notices } from '@/shared/feedback/notices';
import { connectionChange } from '@/store/sharedActions';
import { type AppStore, createAppStore } from '@/store/store';

import { pass, settle } from './clock';
import { createNetwork, fewFates } from './network';
import type { Random } from './sequences';

const listeners = new Set<(state: AppStateStatus) => void>();
AppState.addEventListener = (_, listener) => {
  listeners.add(listener);
  return { remove: () => void listeners.delete(listener) } as never;
};
function setAppState(state: AppStateStatus) {
  Object.assign(AppState, { currentState: state });
  for (const listener of [...listeners]) listener(state);
}

export type World = Awaited<ReturnType<typeof createWorld>>;

/** A phone with the app, and the service that it asks. */
export async function createWorld() {
  jest.clearAllTimers();
  jest.setSystemTime(new Date(2027, 0, 1, 12));
  setAppState('active');
  const network = createNetwork();
  let store: AppStore;
  let stopAuth: () => void;
  let page: ReactTestRenderer | undefined;

  async function startApp() {
    const app = createAppStore();
    ({ store } = app);
    stopAuth = authProvider(store);
    await settle();
    expect(app.persistor.isRestored()).toBe(true);
  }
  /** It hears of nothing any more. */
  async function endApp() {
    page?.unmount();
    page = undefined;
    stopAuth();
    listeners.clear();
    jest.clearAllTimers();
    await settle();
    jest.clearAllTimers();
  }
  await startApp();

  const world = {
    network,
    get store() {
      return store;
    },
    user: () => store.getState().auth.data.currentUser.id,
    show(element: ReactElement) {
      if (page) page.update(element);
      else page = create(element);
      return settle();
    },
    async signIn(userId: number) {
      network.expect([]);
      const tokens = network.data.tokens.issue(userId);
      await saveAuthTokens(tokens.v2_token, tokens.access_token, tokens.refresh_token, tokens.expires_in);
      const signIn = store.dispatch(fetchMe());
      await pass(100);
      await signIn;
    },
    /** Two quiet minutes, in which the app comes to rest. */
    async calm() {
      // What has just been sent still meets its fate.
      await pass(20_000);
      network.expect([]);
      network.change(true);
      store.dispatch(connectionChange(true));
      await pass(120_000);
      const before = network.count();
      await pass(120_000);
      expect(network.count() - before).toBeLessThan(5);
    },
    async close() {
      await endApp();
      await AsyncStorage.clear();
      await deleteAuthTokens();
      for (const shown of [alerts, notices]) shown.change(() => []);
    },
    happen: {
      wait: pass,
      requests: network.expect,
      /** It may not notice that the network is gone. */
      async offline({ ms, isNoticed }: { ms: number; isNoticed: boolean }) {
        network.change(false);
        if (isNoticed) store.dispatch(connectionChange(false));
        await pass(ms);
        network.change(true);
        if (isNoticed) store.dispatch(connectionChange(true));
      },
      async away(ms: number) {
        setAppState('background');
        await pass(ms);
        setAppState('active');
      },
      async restart() {
        await endApp();
        await startApp();
      },
      logOut: () => void store.dispatch(submitLogout()),
      endSession: () => void store.dispatch(endSession()),
      async signIn(userId: number) {
        if (!world.user()) await world.signIn(userId);
      },
    },
  };
  return world;
}

/** What may happen to any phone. */
export const phoneMay = {
  wait: (random: Random) => random.one([10, 100, 1000, 5000, 60_000]),
  requests: fewFates,
  offline: (random: Random) => ({ ms: random.one([500, 40_000]), isNoticed: random(2) === 1 }),
  away: (random: Random) => random.one([500, 600_000]),
};

export const ANN = 12;
export const BEN = 13;
/** What may happen where two share a phone. */
export const usersMay = {
  ...phoneMay,
  restart: () => undefined,
  logOut: () => undefined,
  endSession: () => undefined,
  signIn: (random: Random) => random.one([ANN, BEN]),
};
