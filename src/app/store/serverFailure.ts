/** How a request failed. Without `response` no answer came. The request itself is left out: it holds tokens. */
export type ServerFailure = {
  message: string;
  response?: { status: number; headers: Record<string, string | undefined>; data: unknown };
  /** The request never reached the service, or its answer never came: it may be sent again. */
  isUnanswered?: true;
};

type RequestError = Error & {
  isAxiosError?: boolean;
  response?: { status: number; headers: unknown; data: unknown };
};

export function readFailure(error: unknown): ServerFailure {
  const { message, response, isAxiosError } = error as RequestError;
  if (response) {
    const headers = { ...(response.headers as Record<string, string>) };
    return { message, response: { status: response.status, headers, data: response.data } };
  }
  return isAxiosError ? { message, isUnanswered: true } : { message: message ?? String(error) };
}

/** The service's own reason, which it puts into a header. */
export const failureText = (failure: ServerFailure, fallback: string) => failure.response?.headers.message || fallback;
