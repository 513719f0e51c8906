import { type AxiosError, AxiosHeaders, type InternalAxiosRequestConfig } from 'axios';

import { addBreadcrumb, reportError } from '@/platform/crashReporting';
import { authedClient, type Client, loginClient } from '@/platform/http';
import { wait } from '@/platform/wait';
import { setMaintenanceModeAlertVisibility } from '@/shared/state/actions';
import { canBeDeleted } from '@/store/loaded';
import { Refusal } from '@/store/serverFailure';
import { foundGone } from '@/store/sharedActions';
import type { AppStore } from '@/store/store';

import { setActiveBottomSheet } from './actions';
import { endSession } from './operations';
import { SIGNED_OUT, submitRefreshToken } from './refresh';
import { currentSession, validAccessToken } from './tokens';

/** A failed request in crash reporting, which groups these by their message. */
class APIError extends Error {
  override name = 'API Error';
}

type Request = InternalAxiosRequestConfig & { session?: number; isReplay?: boolean };
type Failure = AxiosError & { config: Request };

const UNREPORTED = ['/oauth/token', '/sso', '/pinpoint/endpoints/address'];

const shouldLogErrorInSentry = ({ response, config }: Pick<AxiosError, 'response' | 'config'>) =>
  (response?.status === 400 || response?.status === 500) && !UNREPORTED.some((part) => config?.url?.includes(part));

/** Without query and ids, so that equal requests are grouped. */
const pattern = (url: string) => url.replace(/\?.*/, '').replace(/\d+/g, 'X');

function reportFailure(failure: Failure) {
  if (!shouldLogErrorInSentry(failure)) return;
  const { method = '', url = '' } = failure.config;
  addBreadcrumb('Error Response', `API Error: ${method} ${url.replace(/\?.*/, '')}`, undefined, 'error');
  reportError(new APIError(`${method} ${pattern(url)}`));
}

const bearer = (token: string) => `Bearer ${token}`;
const bearerOf = ({ headers }: Request) => AxiosHeaders.from(headers).get('Authorization');

/** For a request that could not go out. */
const refuse = (reason: string, config: Request) => Object.assign(new Error(reason), { isAxiosError: true, config });
const NO_TOKEN = 'No access token';

const ME = '/me';
/** An overloaded gateway says 503, too, but not for so long (ms). */
const OVERLOADED = 5000;
/** So long (ms) no other token is asked for after a new one was refused. */
const IN_VAIN = 60_000;

/**
 * A user who has signed out gets no more answers, nor failures: whatever he began would go on with another request, and
 * that one would go out in the next user's name.
 */
function endIfLeft<Answer extends object>(answer: Answer): Answer {
  const { config } = answer as { config?: Request };
  if (config && config.session !== currentSession()) throw new Refusal('Signed out');
  return answer;
}

/**
 * Gives the clients access to the store: tokens for requests, and what follows from a refusal. Returns what ends that.
 */
export function authProvider({ dispatch, getState }: AppStore): () => void {
  async function authorise(request: Request) {
    // A request that is sent again keeps its session.
    request.session ??= currentSession();
    let token: string | null | undefined = await validAccessToken().catch((error) => {
      throw refuse(String(error), request);
    });
    if (!token) {
      addBreadcrumb('auth', 'Request interceptor - token expired or empty');
      token = await dispatch(submitRefreshToken());
      addBreadcrumb('auth', 'Finished submitting refresh token');
    }
    if (!token) {
      addBreadcrumb('auth', 'Request interceptor - failed refresh submission - rejecting');
      throw getState().auth.data.currentUser.id ? refuse(NO_TOKEN, request) : new Refusal(SIGNED_OUT);
    }
    // What one user sends never goes out in the name of the next.
    if (request.session !== currentSession()) throw refuse('Signed out', request);
    request.headers.set('Authorization', bearer(token));
    return request;
  }

  /** The answer to the same request with a new token, if there is one. */
  async function replay({ config }: Failure) {
    addBreadcrumb('auth', 'Logging 401 Response');
    addBreadcrumb('auth', '401 Interceptor', { isSubmittingRefresh: getState().auth.ui.isSubmittingRefresh });
    const stored = await validAccessToken();
    // Another request may have brought a new token since this one was sent.
    const isNew = stored && bearer(stored) !== bearerOf(config);
    const token = isNew ? stored : await dispatch(submitRefreshToken());
    addBreadcrumb('auth', '401 Interceptor - Refresh Response');
    return token ? authedClient.request({ ...config, isReplay: true } as Request) : undefined;
  }

  /** The last new token that was refused, too. */
  let refused: { bearer?: unknown; at: number } = { at: 0 };

  /** Since the first 503. */
  let suspicion: 'waiting' | 'asking' | undefined;

  /** Only a second 503, some seconds later, is maintenance. `isAnswer`: it may be the one to the question for it. */
  async function handleUnavailable(isAnswer: boolean) {
    if (suspicion === 'asking' && isAnswer) {
      // In this order: the sign-out closes the alert.
      dispatch(endSession());
      dispatch(setMaintenanceModeAlertVisibility(true));
    }
    if (suspicion) return;
    suspicion = 'waiting';
    const session = currentSession();
    await wait(OVERLOADED);
    suspicion = 'asking';
    if (session === currentSession()) await authedClient.get(ME).catch(() => {});
    suspicion = undefined;
  }

  async function handleAuthedFailure(failure: Failure) {
    const { response, config } = failure;
    // A late refusal says nothing about who is signed in now.
    if (!config || config.session !== currentSession()) throw failure;
    if (!response) addBreadcrumb('auth', 'Failure without response data');
    // A phone that the push service doesn't know yet has no endpoint.
    if (response?.status === 404 && !config.url?.includes('/pinpoint/endpoints')) {
      addBreadcrumb('auth', '404 Error');
      reportError(new Error('404 Error'));
      const isChange = config.method !== 'get';
      if (isChange || canBeDeleted(config.url)) dispatch(foundGone({ path: config.url ?? '', isChange }));
    }
    if (response?.status === 503) void handleUnavailable(config.url === ME);
    const isInVain = refused.bearer === bearerOf(config) && Date.now() - refused.at < IN_VAIN;
    if (response?.status === 401 && config.isReplay) refused = { bearer: bearerOf(config), at: Date.now() };
    else if (response?.status === 401 && !isInVain) {
      const answer = await replay(failure);
      if (answer) return answer;
      // The refusal was of the old token: what the service says to a new one nobody knows.
      throw refuse(NO_TOKEN, config);
    }
    reportFailure(failure);
    throw failure;
  }

  function handleLoginFailure(failure: Failure) {
    const isUnavailable = failure.response?.status === 503;
    // Who is in the app has lacked a new token.
    if (isUnavailable && getState().auth.data.currentUser.isRegistered) void handleUnavailable(true);
    else if (isUnavailable) {
      // A form keeps what was typed, and says nothing else.
      dispatch((_, __, { operations }) => operations.dropAll(dispatch));
      dispatch(setActiveBottomSheet(''));
      void wait(600).then(() => dispatch(setMaintenanceModeAlertVisibility(true)));
    }
    reportFailure(failure);
    throw failure;
  }

  const onFailure = (client: Client, handle: (failure: Failure) => unknown) => {
    const id = client.interceptors.response.use(undefined, handle);
    return () => client.interceptors.response.eject(id);
  };
  const request = authedClient.interceptors.request.use(authorise);
  const removers = [
    () => authedClient.interceptors.request.eject(request),
    onFailure(authedClient, handleAuthedFailure),
    onFailure(loginClient, handleLoginFailure),
  ];
  // Last, as a failure may just have signed the user out.
  const last = authedClient.interceptors.response.use(endIfLeft, (failure) => {
    throw endIfLeft(failure);
  });
  return () => {
    authedClient.interceptors.response.eject(last);
    for (const remove of removers) remove();
  };
}
