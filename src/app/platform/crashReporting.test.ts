import type { Breadcrumb, ErrorEvent, ReactNativeOptions } from '@sentry/react-native';

import type * as CrashReporting from './crashReporting';

const mockCalls: [string, ...unknown[]][] = [];
let mockIsLoaded = false;
jest.mock('@sentry/react-native', () => {
  mockIsLoaded = true;
  const record =
    (name: string) =>
    (...args: unknown[]) =>
      void mockCalls.push([name, ...args]);
  return {
    init: record('init'),
    addBreadcrumb: record('addBreadcrumb'),
    captureException: record('captureException'),
    setUser: record('setUser'),
    reactNavigationIntegration: () => ({ registerNavigationContainer: record('registerNavigationContainer') }),
  };
});

function loadFor(environment: string): typeof CrashReporting {
  process.env.ENVIRONMENT = environment;
  let module: typeof CrashReporting | undefined;
  jest.isolateModules(() => {
    module = require('./crashReporting');
  });
  return module as typeof CrashReporting;
}

const ann = { id: 12, email: 'ann@example.test', name: 'Ann Lee', accountCode: 500 };

async function startFor(environment: string) {
  const crashReporting = loadFor(environment);
  const error = new Error('broken');
  crashReporting.addBreadcrumb('auth', 'before the start');
  crashReporting.setCrashReportUser(ann);
  crashReporting.startCrashReporting('container');
  crashReporting.addBreadcrumb('auth', 'while it loads', { attempt: 1 });
  crashReporting.reportError(error, { componentStack: 'at Home' });
  await new Promise(setImmediate);
  return error;
}

const optionsFor = async (environment: string) => {
  await startFor(environment);
  return mockCalls.find(([name]) => name === 'init')?.[1] as ReactNativeOptions;
};

beforeEach(() => {
  mockCalls.length = 0;
  mockIsLoaded = false;
});

test('outside of released apps nothing is loaded', async () => {
  await startFor('development');
  expect(mockIsLoaded).toBe(false);
});

test('it learns who uses the app, and what was reported before it was loaded arrives in order', async () => {
  const error = await startFor('staging');
  expect(mockCalls.slice(1)).toEqual([
    ['registerNavigationContainer', 'container'],
    ['addBreadcrumb', { category: 'auth', message: 'before the start', data: undefined, level: 'info' }],
    ['setUser', ann],
    ['addBreadcrumb', { category: 'auth', message: 'while it loads', data: { attempt: 1 }, level: 'info' }],
    ['captureException', error, { extra: { componentStack: 'at Home' } }],
  ]);
});

test.each([
  ['staging', 1, true],
  ['prod', 0.6, false],
])('rates in %s', async (environment, rate, debug) => {
  expect(await optionsFor(environment)).toMatchObject({ environment, sampleRate: rate, tracesSampleRate: rate, debug });
});

test('of a request only its addresses and its status are kept, of what is logged only the text', async () => {
  const { beforeBreadcrumb } = await optionsFor('staging');
  const data = { method: 'get', url: 'https://a.test/me?search=x', status_code: 200, request_headers: { token: 'x' } };
  const kept = (breadcrumb: Breadcrumb) =>
    beforeBreadcrumb?.(breadcrumb, { xhr: { responseURL: 'https://a.test/you?search=x' } })?.data;
  expect(kept({ category: 'xhr', data })).toEqual({
    method: 'get',
    url: 'https://a.test/me',
    response_url: 'https://a.test/you',
    status_code: 200,
  });
  expect(kept({ category: 'console', data: { arguments: [data] } })).toBeUndefined();
  expect(kept({ category: 'auth', data: { attempt: 1 } })).toEqual({ attempt: 1 });
});

test('failed requests fall into groups by their message; a warning of the toolkit is no report', async () => {
  const { beforeSend } = await optionsFor('staging');
  const send = (event: Partial<ErrorEvent>, originalException?: Error) =>
    beforeSend?.(event as ErrorEvent, { originalException });
  const failure = Object.assign(new Error('get /me/X'), { name: 'API Error' });
  expect(send({}, failure)).toEqual({ fingerprint: ['{{ default }}', 'get /me/X'] });
  expect(send({}, new Error('broken'))).toEqual({});
  expect(send({ logger: 'console', message: 'Animated: `useNativeDriver` is not supported' })).toBeNull();
});

test('a trace keeps nothing of what stands behind the "?" of its requests', async () => {
  const options = await optionsFor('staging');
  const url = 'https://a.test/easy-joins?easyJoinCode=TARN2024&easyJoinPassword=join500';
  const data = { url, 'http.url': url, 'http.query': '?easyJoinPassword=join500', 'http.fragment': '', type: 'xhr' };
  const span = { span_id: '1', trace_id: '2', start_timestamp: 0 };
  const sent = options.beforeSendTransaction?.(
    {
      type: 'transaction',
      spans: [
        { ...span, data },
        { ...span, data: {} },
      ],
    },
    {},
  );
  const address = 'https://a.test/easy-joins';
  expect(sent).toEqual({
    type: 'transaction',
    spans: [
      { ...span, data: { url: address, 'http.url': address, type: 'xhr' } },
      { ...span, data: {} },
    ],
  });
  // The iPhone's own notes of them.
  expect(options).toMatchObject({ enableNetworkBreadcrumbs: false });
});
