import type { ReactNativeOptions } from '@sentry/react-native';

import { settings } from './settings';

type Sentry = typeof import('@sentry/react-native');

/** Nothing is loaded until the app shows. Reports wait for that, in their order. */
let begin: ((sentry: Promise<Sentry>) => void) | undefined;
const started = new Promise<Sentry>((resolve) => {
  begin = resolve;
});

const withoutQuery = (url: unknown) => (typeof url === 'string' ? url.replace(/[?#].*/, '') : undefined);

const beforeBreadcrumb: ReactNativeOptions['beforeBreadcrumb'] = (breadcrumb, hint) => {
  const { category, data } = breadcrumb;
  if (category === 'xhr' && data?.method) {
    const { method, url, status_code } = data;
    const response_url = withoutQuery(hint?.xhr?.responseURL);
    return { ...breadcrumb, data: { method, url: withoutQuery(url), response_url, status_code } };
  }
  // The console may have logged a failed request, with its token.
  return category === 'console' ? { ...breadcrumb, data: undefined } : breadcrumb;
};

const beforeSend: ReactNativeOptions['beforeSend'] = (event, { originalException }) => {
  if (event.logger === 'console' && event.message?.includes('useNativeDriver')) return null;
  // Groups failed requests by their pattern.
  const isFailedRequest = originalException instanceof Error && originalException.name === 'API Error';
  return isFailedRequest ? { ...event, fingerprint: ['{{ default }}', originalException.message] } : event;
};

/** Takes the queries out of the addresses that a page has asked for: they may hold a password. */
const beforeSendTransaction: ReactNativeOptions['beforeSendTransaction'] = ({ spans, ...event }) => ({
  ...event,
  spans: spans?.map(({ data, ...span }) => {
    const { 'http.query': _, 'http.fragment': __, ...kept } = data;
    const addresses = ['url', 'http.url'].filter((name) => name in kept);
    return { ...span, data: { ...kept, ...Object.fromEntries(addresses.map((at) => [at, withoutQuery(kept[at])])) } };
  }),
});

/** Missing in the types. Otherwise iPhones record every request, with its whole address. */
const ofPhone = { enableNetworkBreadcrumbs: false };

async function start(navigationContainer: unknown): Promise<Sentry> {
  const sentry = await import('@sentry/react-native');
  const navigation = sentry.reactNavigationIntegration();
  const rate = settings.isProduction ? 0.6 : 1;
  sentry.init({
    ...ofPhone,
    dsn: settings.sentryDsn,
    environment: settings.environment,
    enableAutoSessionTracking: true,
    normalizeDepth: 10,
    // Debug mode writes each report into the phone's log, with names and addresses.
    debug: !settings.isProduction,
    sampleRate: rate,
    tracesSampleRate: rate,
    integrations: [navigation],
    tracePropagationTargets: [settings.apiUrl],
    beforeBreadcrumb,
    beforeSend,
    beforeSendTransaction,
  });
  navigation.registerNavigationContainer(navigationContainer);
  return sentry;
}

/** Called when the navigation is ready. */
export function startCrashReporting(navigationContainer: unknown) {
  if (settings.isReleased) begin?.(start(navigationContainer));
  begin = undefined;
}

/** A report that can't be made is lost: there is nobody to tell. */
function report(send: (sentry: Sentry) => void) {
  if (settings.isReleased) started.then(send).catch(() => {});
}

type CrashUser = { id: number; email: string; name: string; accountCode: number };

/** Null after a sign-out. */
export const setCrashReportUser = (user: CrashUser | null) => report((sentry) => sentry.setUser(user));

export const addBreadcrumb = (
  category: string,
  message: string,
  data?: Record<string, unknown>,
  level: 'info' | 'error' = 'info',
) => report((sentry) => sentry.addBreadcrumb({ category, message, data, level }));

export const reportError = (error: Error, extra?: Record<string, unknown>) =>
  report((sentry) => sentry.captureException(error, { extra }));
