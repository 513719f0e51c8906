import 'react-native-gesture-handler/jestSetup';
import './screenReader';

import { configure } from '@testing-library/react-native';
import { setUpTests } from 'react-native-reanimated';

// Tests talk to real local servers: Node's own network again (see environment.js), for axios too,
// which takes fetch when there is no XMLHttpRequest.
for (const [name, value] of Object.entries((globalThis as unknown as { __nodeNetwork: object }).__nodeNetwork)) {
  Object.defineProperty(globalThis, name, { value, configurable: true, writable: true });
}
Object.defineProperty(globalThis, 'XMLHttpRequest', { value: undefined, configurable: true, writable: true });

// What the presets' mocks lack: the commands behind Button and android_ripple, sizes, and native modules.
// biome-ignore lint/suspicious/noReactNativeDeepImports: the only way to the mock
Object.assign(require('react-native/Libraries/Components/View/ViewNativeComponent'), {
  Commands: { hotspotUpdate() {}, setPressed() {} },
});
Object.assign(require('react-native').View.prototype, { getBoundingClientRect: () => ({ width: 0, height: 0 }) });
for (const name of [
  'ExpoTopicSubscriptionModule',
  'ExpoNotificationChannelManager',
  'ExpoNotificationChannelGroupManager',
]) {
  (globalThis as unknown as { expo: { modules: Record<string, object> } }).expo.modules[name] = {};
}
jest.mock('@/platform/clearKeptData', () => ({ clearKeptData: jest.fn(async () => {}) }));

// Sentry starts an interval as it loads, which keeps the test process from ending.
jest.mock('@sentry/react-native', () => ({
  init() {},
  captureException: () => 'event-id',
  wrap: <T>(component: T) => component,
}));

// jest-expo has no VideoPlayer class, which expo-video patches as it loads.
jest.mock('expo-video', () => ({ useVideoPlayer: () => ({ play() {}, pause() {} }), VideoView: 'VideoView' }));

// jest-expo mocks every native module, Expo Go's too, which makes expo-notifications warn.
jest.mock('expo/src/environment/ExpoGo', () => ({
  isRunningInExpoGo: () => false,
  getExpoGoProjectConfig: () => null,
}));

// The phone's secure storage, as each test finds it: empty.
const mockSecrets = new Map<string, string>();
const mockAt = (key: string, options?: { keychainService?: string }) => `${options?.keychainService}:${key}`;
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (...at: Parameters<typeof mockAt>) => mockSecrets.get(mockAt(...at)) ?? null,
  setItemAsync: async (key: string, value: string, options?: object) =>
    void mockSecrets.set(mockAt(key, options), value),
  deleteItemAsync: async (...at: Parameters<typeof mockAt>) => void mockSecrets.delete(mockAt(...at)),
}));

jest.mock('expo-crypto', () => ({ randomUUID: () => require('node:crypto').randomUUID() }));

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('@react-native-community/netinfo', () => require('@react-native-community/netinfo/jest/netinfo-mock'));

// Alerts are drawn, as in a browser, so that a test presses their buttons.
jest.mock('@/shared/feedback/AlertHost', () => jest.requireActual('@/shared/feedback/AlertHost.web'));

setUpTests();

// Time stands still in every test, so that no component's timer outlives its test and fires into a closed environment.
// The network goes on; a service in the same process shares the clock. Not the config's `enableGlobally`: modules that
// take the timers as they load would keep the fake ones.
beforeEach(() => {
  const doNotFake = ['nextTick', 'queueMicrotask', 'setImmediate', 'clearImmediate'] as const;
  jest.useFakeTimers({ now: Date.now(), doNotFake: [...doNotFake] });
  mockSecrets.clear();
});
jest.mock('node:timers/promises', () => ({
  setTimeout: (ms: number, value: unknown) => new Promise((resolve) => setTimeout(resolve, ms, value)),
}));
// Each step of that clock leaves the network a moment of real time: on a busy machine its answers take longer.
jest.mock('@testing-library/react-native/build/flush-micro-tasks', () => {
  const { setTimeout } = jest.requireActual('@testing-library/react-native/build/helpers/timers');
  return { flushMicroTasks: () => new Promise((resolve) => setTimeout(resolve, 1)) };
});
// In the time of that clock, which passes as fast as answers come.
configure({ asyncUtilTimeout: 30_000 });

// A fault that is caught and only logged fails its test. Answers of a real service come at any time, not in `act` only.
const faults: unknown[][] = [];
const { error } = console;
console.error = (...args: unknown[]) => {
  if (String(args[0]).includes('was not wrapped in act(')) return;
  faults.push(args);
  error(...args);
};
afterEach(() => {
  const [first] = faults.splice(0);
  if (first) throw first[0] instanceof Error ? first[0] : new Error(`Logged as an error: ${first.join(' ')}`);
});

// Said once a file by react-native about its own exports; nothing here can change it.
const { warn } = console;
console.warn = (...args: unknown[]) => {
  if (!String(args[0]).startsWith('InteractionManager has been deprecated')) warn(...args);
};

// A query that finds nothing says what can be read on the screen. `screen.debug()` prints its tree of thousands of lines.
type MockNode = string | { props: Record<string, string | undefined>; children: MockNode[] | null };
const mockTexts = (node: MockNode): (string | undefined)[] => {
  if (typeof node === 'string') return [node];
  const { accessibilityLabel, 'aria-label': label = accessibilityLabel, placeholder, value } = node.props;
  return [label, value || placeholder, ...(node.children ?? []).flatMap(mockTexts)];
};
jest.mock('@testing-library/react-native/build/helpers/format-element', () => {
  const actual = jest.requireActual('@testing-library/react-native/build/helpers/format-element');
  // An icon is none.
  const isText = (text?: string) => text && /[^\s\p{Private_Use}]/u.test(text);
  const formatJson = (json: MockNode | MockNode[], options?: object) =>
    options ? actual.formatJson(json, options) : [json].flat().flatMap(mockTexts).filter(isText).join(' | ');
  return { ...actual, formatJson };
});
