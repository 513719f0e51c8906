import { isPage } from '@/platform/http';

/** How a request failed. Without `response` no answer came. The request itself is left out: it holds tokens. */
export type ServerFailure = {
  message: string;
  response?: { status: number; headers: Record<string, string | undefined>; data: unknown };
  /**
   * No answer of the service: the request may have been lost, or its answer. Something between may have answered
   * instead.
   */
  isUnanswered?: true;
  /** Why it was refused, for the user. */
  reason?: string;
};

type RequestError = Error & {
  isAxiosError?: boolean;
  response?: { status: number; headers: unknown; data: unknown };
};

/** Thrown on purpose: the answer to the request is no, and the text says why. */
export class Refusal extends Error {}

/** Neither a request that failed nor a refusal: a fault in the code, which only its makers understand. */
export const isFault = (error: unknown) =>
  !(error instanceof Refusal || (error as RequestError | undefined)?.isAxiosError);

/** Most features say this where the service gives no reason. */
export const UNKNOWN_ERROR = 'An Unknown Error Occurred';
const WENT_WRONG = 'Something went wrong, please try again';
const NO_ANSWER = 'There was no answer. Please check your connection and try again.';

/** From a proxy, which has refused the request or couldn't reach the service. */
const GATEWAY = [407, 408, 429, 502, 503, 504, 511];

export function readFailure(error: unknown): ServerFailure {
  if (isFault(error)) return { message: WENT_WRONG };
  const { message, response, isAxiosError } = error as RequestError;
  if (response) {
    const { status, data } = response;
    const headers = { ...(response.headers as Record<string, string>) };
    const isUnanswered = GATEWAY.includes(status) || (status === 403 && isPage(data));
    return {
      message,
      response: { status, headers, data },
      reason: headers.message,
      ...(isUnanswered && { isUnanswered }),
    };
  }
  return isAxiosError ? { message, isUnanswered: true } : { message, reason: message };
}

/** The service has looked at the request, and says no. */
export const isRefused = ({ response, isUnanswered }: ServerFailure) =>
  response !== undefined && response.status < 500 && !isUnanswered;

/** It may have arrived all the same, or may at the next try. A service that fails, or takes no token, has not said no. */
export const isUnknown = ({ isUnanswered, response }: ServerFailure) =>
  isUnanswered || response?.status === 401 || (response?.status ?? 0) >= 500;

export const failureText = ({ reason, isUnanswered }: ServerFailure, fallback = WENT_WRONG, noAnswer = NO_ANSWER) =>
  reason || (isUnanswered ? noAnswer : fallback);
