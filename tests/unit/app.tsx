import AsyncStorage from '@react-native-async-storage/async-storage';
import { NavigationContainer, type NavigationState } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType, ReactNode } from 'react';
import { AppState, type AppStateStatus, type Role } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';

import { authProvider } from '@/modules/auth/authProvider';
import { fetchMe } from '@/modules/auth/operations';
import { saveAuthTokens } from '@/modules/auth/tokens';
import { TokenResponse } from '@/modules/auth/types';
import { authedClient, encode, FORM, loginClient, readAnswer, resetClient } from '@/platform/http';
import { settings } from '@/platform/settings';
import { alerts } from '@/shared/feedback/alerts';
import { notices } from '@/shared/feedback/notices';
import { OverlayHost } from '@/shared/feedback/OverlayHost';
import { navigationRef } from '@/shared/navigation/navigationRef';
import { buildTheme, ThemeProvider } from '@/shared/theme/Theme';
import { overlays } from '@/shared/ui/Overlay';
import { useCurrentUser } from '@/store/hooks';
import { type AppStore, createAppStore } from '@/store/store';

import { type Service, startService } from '../../service';
import { expectReadable } from './screenReader';

// The clock stands still in every test, for the app and for the service; the network between them is real.
// `await waitFor(…)`, `findBy…` and `await until(promise)` let time pass, with the answers that come meanwhile.

export type App = {
  service: Service;
  store: AppStore;
  /** Ends when all that has changed is saved. */
  flush: () => Promise<void>;
  /** The app ended and started again, with what it had saved. */
  restart: () => Promise<App>;
};

const cleanUps: (() => unknown)[] = [];
afterEach(async () => {
  for (const cleanUp of cleanUps.splice(0).reverse()) await cleanUp();
  // What one test leaves open would cover the next one's pages.
  for (const shown of [alerts, notices, overlays]) shown.change(() => []);
  await AsyncStorage.clear();
});

/** The app's store and clients with a local service of their own, and a demo person who has signed in. */
export async function startApp(email?: string): Promise<App> {
  const service = await startService({ host: '127.0.0.1' });
  cleanUps.push(service.close);
  const url = service.url.replace('localhost', '127.0.0.1');
  Object.assign(settings, { apiUrl: url, socketApiUrl: url });
  for (const client of [authedClient, loginClient, resetClient]) client.defaults.baseURL = url;

  const app = await startStore(service);
  if (email) await signIn(app, email);
  return app;
}

async function startStore(service: Service): Promise<App> {
  const { store, persistor } = createAppStore(true);
  const stop = authProvider(store);
  cleanUps.push(persistor.flush, stop);
  if (!persistor.isRestored()) await new Promise<void>((resolve) => persistor.subscribe(resolve));
  return {
    service,
    store,
    flush: persistor.flush,
    restart: async () => {
      await persistor.flush();
      stop();
      jest.clearAllTimers();
      return startStore(service);
    },
  };
}

export async function signIn({ service, store, flush }: App, username: string) {
  const form = encode({ grant_type: 'password', username, password: 'training1' });
  const data = readAnswer(TokenResponse, await loginClient.post('/oauth/token', form, FORM));
  await saveAuthTokens(data.v2_token, data.access_token, data.refresh_token, data.expires_in);
  await store.dispatch(fetchMe());
  await flush();
  service.clearRequests();
}

/** The pages of the stack that shows, the lowest first. */
export function openPages(state: Partial<NavigationState> | undefined = navigationRef.getRootState()): string[] {
  const { index = 0, routes = [] } = state ?? {};
  const inner = routes[index]?.state;
  return inner ? openPages(inner as NavigationState) : routes.map(({ name }) => name);
}

/** The user leaves the app, or comes back to it. */
export function setAppState(state: AppStateStatus) {
  Object.assign(AppState, { currentState: state });
  for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener(state);
}

const metrics = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 47, left: 0, right: 0, bottom: 34 } };

function UserTheme({ children }: { children: ReactNode }) {
  return <ThemeProvider theme={buildTheme(useCurrentUser().userSkin)}>{children}</ThemeProvider>;
}

/** Draws an element as the app does: `renderInApp(<HabitScreen />, app.store)`. */
export function renderInApp(element: ReactNode, store = createAppStore(true).store) {
  const view = render(
    <GestureHandlerRootView>
      <SafeAreaProvider initialMetrics={metrics}>
        <Provider store={store}>
          <UserTheme>
            <NavigationContainer ref={navigationRef}>
              <OverlayHost>{element}</OverlayHost>
            </NavigationContainer>
          </UserTheme>
        </Provider>
      </SafeAreaProvider>
    </GestureHandlerRootView>,
  );
  const { unmount } = view;
  view.unmount = () => {
    expectReadable();
    unmount();
  };
  return { ...view, store };
}

const Stack = createNativeStackNavigator();

/** Draws a page on a stack, whose header it may change: `renderPage(MaxHistory, app.store, { exerciseId: 201 })`. */
export const renderPage = <Params extends object>(Page: ComponentType<Params>, store?: AppStore, params?: Params) =>
  renderInApp(
    <Stack.Navigator>
      <Stack.Screen name="Page">{() => <Page {...(params as Params)} />}</Stack.Screen>
    </Stack.Navigator>,
    store,
  );

/** Presses what bears this name, as soon as it is there. */
export const press = async (name: string | RegExp, role: Role = 'button') => {
  const target = await screen.findByRole(role, { name });
  expectReadable();
  fireEvent.press(target);
};

/** Lets time pass, with the answers that come meanwhile. */
export const pass = (ms: number) => {
  const end = Date.now() + ms;
  return waitFor(() => expect(Date.now()).toBeGreaterThanOrEqual(end), { interval: 200, timeout: 2 * ms + 200 });
};

/** Lets time pass until what was begun has ended. `waitFor` alone may begin it twice: it sometimes calls once too often. */
export const until = <Result,>(begun: Result | Promise<Result>, options?: { timeout: number }) =>
  waitFor(() => begun, options);

/** The requests that have gone out, oldest first: `sent(app, /maxes$/, 'POST')`. */
export const sent = ({ service }: Pick<App, 'service'>, path: RegExp, method?: string) =>
  service.requests().filter((request) => path.test(request.path) && (!method || request.method === method));
