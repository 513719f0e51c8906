/** How a request failed. Without `response` no answer came. The request itself is left out: it holds tokens. */
export type ServerFailure = {
  message: string;
  response?: { status: number; headers: Record<string, string | undefined>; data: unknown };
  /** The request never reached the service, or its answer never came: it may be sent again. What came may be another's. */
  isUnanswered?: true;
};

type RequestError = Error & {
  isAxiosError?: boolean;
  response?: { status: number; headers: unknown; data: unknown };
};

/** Too late, too many, or a gateway that doesn't reach the service. */
const PASSING = [408, 429, 502, 503, 504];
const isPage = (data: unknown) => typeof data === 'string' && /^\s*</.test(data);

export function readFailure(error: unknown): ServerFailure {
  const { message, response, isAxiosError } = error as RequestError;
  if (response) {
    const { status, data } = response;
    const headers = { ...(response.headers as Record<string, string>) };
    const isUnanswered = PASSING.includes(status) || isPage(data);
    return { message, response: { status, headers, data }, ...(isUnanswered && { isUnanswered }) };
  }
  return isAxiosError ? { message, isUnanswered: true } : { message: message ?? String(error) };
}

/** The service's own reason, which it puts into a header. */
export const failureText = (failure: ServerFailure, fallback: string) => failure.response?.headers.message || fallback;
